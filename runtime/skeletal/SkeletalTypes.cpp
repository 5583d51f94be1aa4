/*
 * Adds the colorizer, the pulsator and the start time component to the given type module.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/skeletal/SkeletalBehaviours.h"

namespace KorvaneModules::Skeletal {

void RegisterSkeletalTypes(Engine::TypeModule& module)
{
    module.Add<SkeletalColorizer, SkeletalColorPulsator, SkeletalStartTime>();
}

} // namespace KorvaneModules::Skeletal
