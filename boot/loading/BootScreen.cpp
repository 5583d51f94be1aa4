/*
 * Runs the loading in a fiber of its own and shows the boot view next to it, checking once a frame
 * whether the fiber has ended. Then it tells the controller, waits out a pause and ends as soon as
 * a start click has been seen.
 */
#include "boot/loading/BootScreen.h"

#include "boot/loading/BootViewController.h"
#include "fibers/Fiber.h"
#include "fibers/FiberHelper.h"

namespace BootFlow {

using Engine::MakeRef;
using Engine::Ref;

namespace {

constexpr float PauseAfterLoading = 0.5f; // seconds

} // namespace

BootScreen::BootScreen(Ref<ViewControllers::ViewControllerPresenter> presenter, Fibers::Routine loading,
    Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers)
    : presenter(std::move(presenter))
    , loading(std::move(loading))
    , progressTrackers(std::move(progressTrackers))
{
}

Fibers::Routine BootScreen::Run()
{
    Fibers::Fiber loadingFiber;
    // Starts before the view is shown, because BootView::Initialize subscribes only to trackers
    // that are already in the list.
    loadingFiber.Start(std::move(loading));
    const auto controller = MakeRef<BootViewController>(MakeRef<BootFlowAssets>(), progressTrackers);
    presenter->ShowInstantly(controller);
    while (!loadingFiber.IsTerminated())
        co_yield Fibers::NextFrame;

    bool playClicked = false;
    // Has to be subscribed before LoadingFinished: BootView raises the click inside that call, and
    // a later subscriber would miss it. The flag also keeps a click that comes during the pause.
    const Engine::Subscription clicked = controller->StartClicked().Subscribe([&playClicked] { playClicked = true; });
    controller->LoadingFinished();
    co_yield FiberHelper::Wait(PauseAfterLoading);
    while (!playClicked)
        co_yield Fibers::NextFrame;
}

} // namespace BootFlow
