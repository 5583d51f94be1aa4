#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/lifecycle/ComponentLifecycleHandler.h"
#include "meta/levelflow/LevelFlowNames.h"

#include <functional>

namespace Client {

/// Opens the settings, on whichever view it lies. Needs a `LifecycleBroadcaster` beside it.
class SettingsButton final : public Component {
public:
    Handle<Engine::Button> button;

    Event<>& Clicked() { return clicked; }
    /// A handler that stays as long as the button does.
    void AddListener(std::function<void()> handler) { listener = clicked.Subscribe(std::move(handler)); }

    void Created() override;

    static void Describe(TypeDescription<SettingsButton>& type);

private:
    Event<> clicked;
    Subscription listener;
};

/// Lives for the whole run, and makes each `SettingsButton` work.
class SettingsButtonController final
    : public KorvaneModules::SystemComposition::ISystemComposer,
      public KorvaneModules::ComponentLifecycle::ComponentLifecycleHandler<SettingsButton> {
public:
    explicit SettingsButtonController(Ref<ViewControllers::IViewControllerFactory> viewControllerFactory);

    void InitializeComponent(SettingsButton& component) override;

    static void Describe(TypeDescription<SettingsButtonController>& type);

private:
    const Ref<ViewControllers::IViewControllerFactory> viewControllerFactory;
};

} // namespace Client
