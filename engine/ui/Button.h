#pragma once

#include "engine/core/Event.h"
#include "engine/types/AnyRef.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerHandler.h"

#include <string>

namespace Engine {

/// What a button in content calls: a registered operation of a component, with at most one constant.
struct ButtonAction {
    Handle<Component> target;
    std::string operation;
    std::string argument; // as text; converted to what the operation takes

    static void Describe(TypeDescription<ButtonAction>& type);
};

/// Clicked by a press and a release on it while it is enabled, interactable and active.
class Button final : public Component, public IPointerHandler {
public:
    bool isInteractable = true;
    /// Takes the colours below, with all that lies on it; none: the graphic on its own object.
    Handle<Graphic> targetGraphic;
    Color normalColor = Color::White;
    Color pressedColor = {0.88f, 0.88f, 0.88f, 1.0f};
    /// On top of turning grey.
    Color offColor = {1.0f, 1.0f, 1.0f, 0.8f};
    std::vector<ButtonAction> actions;

    /// Handlers run in order, after the authored actions, each error logged by itself.
    Event<>& Clicked() { return clicked; }
    /// A handler that stays as long as the button does.
    void AddListener(std::function<void()> handler) { listeners.push_back(clicked.Subscribe(std::move(handler))); }
    /// Calls the actions and handlers, if it may be clicked at all.
    void Click();

    void PointerDown(const PointerEvent& event) override;
    void PointerUp(const PointerEvent& event) override;
    void PointerClick(const PointerEvent& event) override;
    void Enabled() override;
    void LateUpdate() override;
    void Disabled() override;

    static void Describe(TypeDescription<Button>& type);

private:
    void ShowState(Color tint, float greyness);

    bool pressed = false;
    bool isPlain = false; // shows the normal colour already
    Event<> clicked;
    std::vector<Subscription> listeners;
};

} // namespace Engine
