/*
 * Switches the joystick on and off through the ring's object alone, so the ring must be set before
 * the first call.
 */
#include "level/steering/JoystickVisuals.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

void JoystickVisuals::SetVisualsActive(bool active)
{
    ring->GetSceneObject().SetActive(active);
}

void JoystickVisuals::Describe(Engine::TypeDescription<JoystickVisuals>& type)
{
    type.Is<Engine::Component>().Stored<&JoystickVisuals::ring>("ring").Stored<&JoystickVisuals::knob>("knob");
}
