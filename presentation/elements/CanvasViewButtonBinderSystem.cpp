/*
 * Registers a binder for canvas buttons and offers an event that tells of their clicks. The binder
 * and the system share one events object: a click runs the bound action, then raises that event
 * for whoever listens.
 */
#include "presentation/elements/CanvasViewButtonBinderSystem.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "presentation/elements/ButtonBinderRegistry.h"

namespace Client {

using Engine::Button;

namespace {

class CanvasViewButtonEvents final : public ICanvasViewButtonEvents {
public:
    Event<Handle<Button>>& ButtonClicked() override { return buttonClicked; }
    void InvokeButtonClicked(Handle<Button> button) const { buttonClicked.Raise(button); }

private:
    Event<Handle<Button>> buttonClicked;
};

class CanvasViewButtonBinder final : public IButtonBinder {
public:
    explicit CanvasViewButtonBinder(Ref<CanvasViewButtonEvents> buttonEvents)
        : buttonEvents(std::move(buttonEvents))
    {
    }

    // The object must exist, which the registry tests beforehand. `action` must not be empty, as
    // calling an empty `std::function` throws.
    bool TryBind(const Handle<SceneObject>& buttonObject, const std::function<void()>& action) override
    {
        const Handle<Button> button = buttonObject->FindBelow<Button>();
        if (!button)
            return false;
        // All captures are copies, so the listener depends neither on the caller's `action` nor on
        // the binder, which the registry may drop. Each successful bind adds one more listener.
        button->AddListener([action, button, events = buttonEvents] {
            action();
            events->InvokeButtonClicked(button);
        });
        return true;
    }

private:
    Ref<CanvasViewButtonEvents> buttonEvents;
};

} // namespace

CanvasViewButtonBinderSystem::CanvasViewButtonBinderSystem()
{
    // Held by its concrete type at first, because the binder needs `InvokeButtonClicked`, which
    // the public interface lacks.
    const auto events = MakeRef<CanvasViewButtonEvents>();
    canvasViewButtonEvents = events;
    ButtonBinderRegistry::Instance().Register(MakeRef<CanvasViewButtonBinder>(events));
}

void CanvasViewButtonBinderSystem::Describe(TypeDescription<CanvasViewButtonBinderSystem>& type)
{
    type.Is<ISystem>().Built<>().Gives<&CanvasViewButtonBinderSystem::canvasViewButtonEvents>("canvasViewButtonEvents");
}

} // namespace Client
