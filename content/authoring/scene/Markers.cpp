/*
 * Describes two marker components to the type system; only the tutorial one stores a value, its
 * step.
 */
#include "content/authoring/scene/Markers.h"

#include "engine/types/TypeDescription.h"

void TutorialObject::Describe(Engine::TypeDescription<TutorialObject>& type)
{
    type.Is<Engine::Component>().Stored<&TutorialObject::step>("step");
}

void LevelEditing::LevelSerializableItem::Describe(Engine::TypeDescription<LevelSerializableItem>& type)
{
    type.Is<Engine::Component>();
}
