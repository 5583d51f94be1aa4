/*
 * Registers the marker as a component without any stored fields.
 */
#include "content/props/GroundPlane.h"

#include "engine/core/TypeDescription.h"

namespace Client {

void GroundPlane::Describe(TypeDescription<GroundPlane>& type)
{
    type.Is<Component>();
}

} // namespace Client
