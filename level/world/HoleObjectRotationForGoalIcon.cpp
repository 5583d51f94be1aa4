/*
 * Registers the component's one stored field, the rotation, under the name by which a template's
 * data refers to it.
 */
#include "level/world/HoleObjectRotationForGoalIcon.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Quarlow {

void HoleObjectRotationForGoalIcon::Describe(TypeDescription<HoleObjectRotationForGoalIcon>& type)
{
    type.Is<Component>().Stored<&HoleObjectRotationForGoalIcon::rotation>("rotation");
}

} // namespace KorvaneModules::Quarlow
