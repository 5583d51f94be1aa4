/*
 * Shows the streak's banner for a fixed time, without input from the player. The routine owns the
 * copied view, so the view's lifetime is tied to the wait.
 */
#include "meta/features/winstreak/WinStreakLevelStartViewController.h"

#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/OwnedView.h"

namespace Client::WinStreak {

using KorvaneModules::CanvasViewPresentation::CanvasView;

void WinStreakLevelStartView::Describe(TypeDescription<WinStreakLevelStartView>& type)
{
    // Only the base is described, as the class has no fields to store.
    type.Is<Component>();
}

WinStreakLevelStartViewController::WinStreakLevelStartViewController(
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

Fibers::Routine WinStreakLevelStartViewController::ShowUntilResolved()
{
    constexpr float secondsShown = 2.0f;

    ViewControllers::OwnedView<CanvasView> view(
        viewPresenter, Engine::Scene::Copy(Engine::Resources::Load<CanvasView>("WinStreak/WinStreakLevelStartView")));
    // Shown without waiting for a transition, so the two seconds begin at once.
    view.ShowInstantly();
    Engine::Log::Error("Waiting");
    co_yield FiberHelper::Wait(secondsShown);
    Engine::Log::Error("Waited");
}

} // namespace Client::WinStreak
