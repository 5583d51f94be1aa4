#include "level/hole/HolePlaneRenderer.h"

#include "engine/types/TypeDescription.h"
#include "level/hole/QuarlowShaderConstants.h"

namespace KorvaneModules::Quarlow {

void HolePlaneRenderer::UpdateGlobalHoleShaderParameters(Vector3 holePosition, float holeSize)
{
    ::Code::Client::Quarlow::Shaders::QuarlowShaderConstants::SetHoleCenterAndRadius(holePosition, holeSize * 0.5f);
}

void HolePlaneRenderer::Describe(TypeDescription<HolePlaneRenderer>& type)
{
    type.Is<Component>();
}

} // namespace KorvaneModules::Quarlow
