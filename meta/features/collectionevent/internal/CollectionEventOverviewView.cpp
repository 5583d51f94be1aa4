/*
 * Fills the overview with the running entry: title, buttons, the list of its rewards, and the
 * state it shares with the panel through CollectionEventDisplay. Initialize receives the
 * progression and the configuration and needs an event that has started, since the current entry
 * index picks the rewards. The buttons only leave signals, a flag for closing and an event for the
 * info view, on which the view controller acts.
 */
#include "meta/features/collectionevent/internal/CollectionEventOverviewView.h"

#include "assets/localization/L.h"
#include "assets/localization/LocalizedStringFieldAttribute.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"
#include "meta/features/RewardListLayout.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewEntry.h"
#include "presentation/elements/UIList.h"

namespace Client {

void CollectionEventOverviewView::Initialize(const Ref<Progression::ICollectionEventProgression>& progression,
    const Ref<CollectionEventConfig>& configuration, const Ref<ICollectionEventInfo>& info)
{
    title->SetText(L::Get(eventName));
    closeClicked = closeButton->Clicked().Subscribe([this] { isDone = true; });
    infoClicked = infoButton->Clicked().Subscribe([this] { infoButtonPressed.Raise(); });

    // The result is dereferenced unchecked, so the template must have a UIList below this object.
    UIList& list = *GetSceneObject().FindBelow<UIList>();
    list.SetDataSource(configuration->Entry(progression->CurrentEventEntryIndex()).Rewards);
    // The current index is captured by value, so the marks show the progress as it was at
    // Initialize. With a current index of 2, rows 0 and 1 are collected, row 2 is current, and row
    // 3 onwards is locked.
    list.SetBindMethod<CollectionEventRewardConfig>([current = progression->CurrentRewardIndex()](int index,
                                                        Engine::UiRect& row, const CollectionEventRewardConfig& step) {
        row.GetSceneObject().Find<CollectionEventOverviewEntry>()->Initialize(
            step, index < current, index == current, index);
    });
    ShowStoredState(*configuration, *progression, *info);
}

void CollectionEventOverviewView::Start()
{
    FitRewardList(rewardRect, topRect, viewRect);
}

void CollectionEventOverviewView::Describe(TypeDescription<CollectionEventOverviewView>& type)
{
    using Self = CollectionEventOverviewView;
    type.Is<CollectionEventDisplay>()
        .Stored<&Self::closeButton>("closeButton")
        .Stored<&Self::infoButton>("infoButton")
        .Stored<&Self::title>("title")
        .Stored<&Self::eventName>("eventName", KorvaneModules::Localization::LocalizedStringFieldAttribute())
        .Stored<&Self::rewardRect>("rewardRect")
        .Stored<&Self::topRect>("topRect")
        .Stored<&Self::viewRect>("viewRect")
        .InjectOnShown<&Self::Initialize>();
}

} // namespace Client
