/*
 * Passes the hole's place and radius to the shaders as one global vector, with the radius as its
 * fourth part.
 */
#include "level/hole/QuarlowShaderConstants.h"

#include "engine/render/Material.h"

namespace Code::Client::Quarlow::Shaders {

namespace {

constexpr std::string_view HoleProperty = "GLOBAL_HoleCenterAndRadius";

} // namespace

int QuarlowShaderConstants::HoleCenterAndRadius()
{
    // Looked up at the first call and then kept for the life of the program.
    static const int id = Engine::Material::PropertyId(HoleProperty);
    return id;
}

void QuarlowShaderConstants::SetHoleCenterAndRadius(Vector3 center, float radius)
{
    Engine::ShaderGlobals::SetVector(HoleProperty, {center.x, center.y, center.z, radius});
}

} // namespace Code::Client::Quarlow::Shaders
