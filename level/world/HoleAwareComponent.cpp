/*
 * Hands a component its hole and the size progression, storing both before OnHoleReceived runs; as
 * plain pointers, they don't keep either alive.
 */
#include "level/world/HoleAwareComponent.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Quarlow {

void HoleAwareComponent::Inject(IHole& injectedHole, IHoleSizeProgression& holeSizeProgression)
{
    hole = &injectedHole;
    sizeProgression = &holeSizeProgression;
    OnHoleReceived(injectedHole, holeSizeProgression);
}

void HoleAwareComponent::Describe(TypeDescription<HoleAwareComponent>& type)
{
    type.Is<Component>();
}

} // namespace KorvaneModules::Quarlow
