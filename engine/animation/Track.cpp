#include "engine/animation/Track.h"

#include "engine/types/TypeDescription.h"

namespace Engine {

float Track::LengthOf(const Curve& curve)
{
    // Asked in every frame: a `Curve::Constant` to compare with would cost more than all else that a timeline does.
    const std::vector<Curve::Key>& keys = curve.Keys();
    const bool isConstant =
        keys.size() == 2 && keys[0] == Curve::Key{0.0f, keys[0].value} && keys[1] == Curve::Key{1.0f, keys[0].value};
    return isConstant ? 0.0f : curve.LastTime();
}

Component& Track::Needed(const SceneObject& object, TypeId type)
{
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
