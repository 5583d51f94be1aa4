/*
 * Opens the settings from a button on any view. A press on the engine button raises the
 * component's own event, and the handler that the controller attached answers by running a
 * settings routine in the fiber pool. That routine belongs to no view, so it watches the button to
 * know when to end.
 */
#include "meta/levelflow/SettingsButton.h"

#include "engine/resources/ContentCheck.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "fibers/FiberHelper.h"
#include "fibers/FiberPool.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"
#include "meta/levelflow/SettingsViewController.h"

namespace Client {

namespace {

/// A second finger may close the button's own view in the same frame. The settings must not outlast it: they would lie
/// behind the next screen for good.
Fibers::Routine ShowSettings(Ref<ViewControllers::SettingsViewController> settings, Handle<SettingsButton> button)
{
    // The handle turns false when the button is destroyed, and the settings then go with it.
    co_yield FiberHelper::RunWhile(settings->ShowUntilResolved(), [button] { return static_cast<bool>(button); });
}

} // namespace

void SettingsButton::Created()
{
    button->AddListener([this] { clicked.Raise(); });
}

void SettingsButton::Describe(TypeDescription<SettingsButton>& type)
{
    type.Is<Component>()
        .Attribute(Engine::NeedsBeside{typeid(KorvaneModules::ComponentLifecycle::LifecycleBroadcaster)})
        .Stored<&SettingsButton::button>("button");
}

SettingsButtonController::SettingsButtonController(Ref<ViewControllers::IViewControllerFactory> viewControllerFactory)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , viewControllerFactory(std::move(viewControllerFactory))
{
}

void SettingsButtonController::InitializeComponent(SettingsButton& component)
{
    // The handler captures the factory and a handle, and neither the controller nor a plain
    // reference to the button, so it can tell when the button is gone. Each press gets a settings
    // controller of its own.
    component.AddListener([factory = viewControllerFactory, button = Handle(component)] {
        FiberCtrl::Pool().Run(
            ShowSettings(factory->CreateViewController<ViewControllers::SettingsViewController>(), button));
    });
}

void SettingsButtonController::Describe(TypeDescription<SettingsButtonController>& type)
{
    type.Is<ISystemComposer>().Built<ViewControllers::IViewControllerFactory>("viewControllerFactory");
}

} // namespace Client
