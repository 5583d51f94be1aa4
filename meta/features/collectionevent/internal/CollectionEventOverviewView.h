#pragma once

#include "meta/features/collectionevent/internal/CollectionEventDisplay.h"

namespace Client {

/// The running entry with all its steps, in a `UIList` whose row has a `CollectionEventOverviewEntry`.
class CollectionEventOverviewView final : public CollectionEventDisplay {
public:
    Handle<Engine::Button> closeButton;
    Handle<Engine::Button> infoButton;
    Handle<Engine::TextLabel> title;
    /// A source text.
    std::string eventName;
    /// It gets the height of `viewRect` that `topRect` leaves.
    Handle<Engine::UiRect> rewardRect;
    Handle<Engine::UiRect> topRect;
    Handle<Engine::UiRect> viewRect;

    /// When the view is shown.
    void Initialize(const Ref<Progression::ICollectionEventProgression>& progression,
        const Ref<CollectionEventConfig>& configuration, const Ref<ICollectionEventInfo>& info);

    /// The player wants it closed.
    bool IsDone() const { return isDone; }
    Event<>& InfoButtonPressed() { return infoButtonPressed; }

    void Start() override;

    static void Describe(TypeDescription<CollectionEventOverviewView>& type);

private:
    bool isDone = false;
    Event<> infoButtonPressed;
    Subscription closeClicked;
    Subscription infoClicked;
};

} // namespace Client
