/*
 * Listens to the loading trackers and turns their steps into one fraction, worked out anew from
 * all of them whenever one reports a change.
 */
#include "boot/loading/BootView.h"

#include "engine/types/TypeDescription.h"

namespace BootFlow {

using Code::LoadingProgress::ILoadingProgressTracker;

void BootView::Describe(Engine::TypeDescription<BootView>& type)
{
    type.Is<CanvasView, IBootView>().Operation<&BootView::InvokeStartClicked>("InvokeStartClicked");
}

void BootView::Initialize(Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> trackers)
{
    // The list is shared, but subscriptions are made just for the trackers in it now. One added
    // later would be counted by UpdateProgress without triggering it.
    progressTrackers = std::move(trackers);
    for (const Engine::Ref<ILoadingProgressTracker>& tracker : *progressTrackers) {
        progressChanged.push_back(
            tracker->ProgressChanged().Subscribe([this](const ILoadingProgressTracker&) { UpdateProgress(); }));
    }
}

void BootView::UpdateProgress()
{
    // Steps are summed before dividing, so longer pieces weigh more: 1 of 2 and 3 of 6 give 4 / 8
    // = 0.5.
    int done = 0;
    int all = 0;
    for (const Engine::Ref<ILoadingProgressTracker>& tracker : *progressTrackers) {
        done += tracker->Progress();
        all += tracker->MaxProgress();
    }
    // Without trackers, or before a maximum is set, the sum is 0 and must not be divided by.
    SetProgress(all > 0 ? static_cast<float>(done) / static_cast<float>(all) : 0.0f);
}

} // namespace BootFlow
