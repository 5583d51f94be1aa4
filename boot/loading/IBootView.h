#pragma once

#include "boot/loading/ILoadingProgressTracker.h"
#include "presentation/screens/IView.h"

namespace BootFlow {

/// What the player sees while the game starts.
class IBootView : public virtual KorvaneModules::ViewFramework::IView {
public:
    /// From 0 to 1.
    virtual void SetProgress(float fraction) = 0;
    virtual void Initialize(Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers) = 0;
    virtual void LoadingFinished() = 0;
    /// The player may go on. A view without a button says so by itself when loading has finished.
    virtual Engine::Event<>& StartClicked() = 0;
};

} // namespace BootFlow
