#include "level/hole/QuarlowShaderConstants.h"

#include "engine/render/Material.h"

namespace Code::Client::Quarlow::Shaders {

void QuarlowShaderConstants::SetHoleCenterAndRadius(Vector3 center, float radius)
{
    Engine::ShaderGlobals::SetVector("GLOBAL_HoleCenterAndRadius", {center.x, center.y, center.z, radius});
}

} // namespace Code::Client::Quarlow::Shaders
