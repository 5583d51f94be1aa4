/*
 * Shows or hides the joystick by way of its ring.
 */
#include "level/hole/JoystickVisuals.h"

#include "engine/core/TypeDescription.h"
#include "engine/scene/SceneObject.h"

void JoystickVisuals::SetVisualsActive(bool active)
{
    // Switches the ring's whole scene object; `knob` is not touched here.
    ring->GetSceneObject().SetActive(active);
}

void JoystickVisuals::Describe(Engine::TypeDescription<JoystickVisuals>& type)
{
    type.Is<Engine::Component>().Stored<&JoystickVisuals::ring>("ring").Stored<&JoystickVisuals::knob>("knob");
}
