#pragma once

#include "boot/loading/IBootView.h"
#include "presentation/screens/CanvasView.h"

#include <vector>

namespace BootFlow {

/// The game's name and a hole at work. Loading is too short for a bar, so it shows no progress.
class BootView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public IBootView {
public:
    void SetProgress(float) override { }
    void Initialize(Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> trackers) override;
    void LoadingFinished() override { InvokeStartClicked(); }
    Engine::Event<>& StartClicked() override { return startClicked; }

    /// For a button on the view.
    void InvokeStartClicked() { startClicked.Raise(); }

    static void Describe(Engine::TypeDescription<BootView>& type);

private:
    void UpdateProgress();

    Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers;
    Engine::Event<> startClicked;
    std::vector<Engine::Subscription> progressChanged;
};

} // namespace BootFlow
