/*
 * Declares the player of collection event reminders. Initialize puts the panel on the place before
 * the change, and Handle animates the way from there to the current one. Handle calls Initialize
 * itself, so an earlier call only shows the old place sooner.
 */
#pragma once

#include "meta/features/collectionevent/CollectionEventConfig.h"
#include "meta/features/collectionevent/ICollectionEventVisualReminderHandler.h"

namespace KorvaneModules::ViewControllers {
class IViewControllerFactory;
}

namespace Client {

class CollectionEventPanel;

/// Lives for the whole run; the view that it plays on may go at any time.
class CollectionEventVisualReminderHandler final : public ICollectionEventVisualReminderHandler {
public:
    CollectionEventVisualReminderHandler(
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory,
        Ref<CollectionEventConfig> configuration);

    void Initialize(const CollectionEventVisualReminder& reminder, MainFlow::MainView& mainView) override;
    // The view comes as a handle, to be checked again after a wait; the reminder comes as a Ref,
    // which the routine keeps until its end.
    Fibers::Routine Handle(Ref<CollectionEventVisualReminder> reminder, Engine::Handle<MainFlow::MainView> mainView,
        WidgetsByItem widgets) override;

private:
    void ShowPlace(CollectionEventPanel& panel, int amount, int rewardIndex, int entryIndex) const;
    Fibers::Routine ShowReward(
        CollectionEventRewardConfig step, Engine::Handle<MainFlow::MainView> mainView, WidgetsByItem widgets) const;

    const Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    const Ref<CollectionEventConfig> configuration;
};

} // namespace Client
