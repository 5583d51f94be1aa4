/*
 * Finds the component that a track needs on its object and describes the fields common to all
 * tracks.
 */
#include "engine/animation/Track.h"

#include "engine/types/TypeDescription.h"

namespace Engine {

Component& Track::Needed(const SceneObject& object, TypeId type)
{
    // The first component that fits is taken.
    for (const auto& component : object.Components()) {
        if (component->Class().IsA(type))
            return *component;
    }
    throw std::invalid_argument("it has no " + SimpleTypeName(type));
}

void Track::Describe(TypeDescription<Track>& type)
{
    type.Stored<&Track::on>("on").Stored<&Track::start>("start");
}

} // namespace Engine
