/*
 * A button that flips an on/off state and shows it by an icon. `Initialize` sets the state and
 * subscribes to the clicks, so it has to come first; each click then runs `ToggleClicked`.
 */
#include "presentation/elements/ToggleButton.h"

#include "engine/resources/ContentCheck.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"

namespace Client {

void IToggleButton::Describe(TypeDescription<IToggleButton>& type)
{
    type.Attribute(Engine::NeedsBeside{typeid(KorvaneModules::ComponentLifecycle::LifecycleBroadcaster)});
}

void ToggleButton::Initialize(bool value)
{
    isEnabled = value;
    // Setting the first state doesn't call `OnToggleClicked`; a subclass hears only of flips.
    disableIcon->SetActive(!isEnabled);
    clicked = button->Clicked().Subscribe([this] { ToggleClicked(); });
}

void ToggleButton::Hide()
{
    GetSceneObject().SetActive(false);
}

void ToggleButton::ToggleClicked()
{
    isEnabled = !isEnabled;
    disableIcon->SetActive(!isEnabled);
    OnToggleClicked();
}

void ToggleButton::Describe(TypeDescription<ToggleButton>& type)
{
    type.Is<Component, IToggleButton>().Stored<&ToggleButton::button>("button").Stored<&ToggleButton::disableIcon>(
        "disableIcon");
}

} // namespace Client
