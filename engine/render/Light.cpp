/*
 * Keeps a light in the RenderList from Enabled to Disabled, and lists the settings that are stored
 * with it.
 */
#include "engine/render/Light.h"

#include "engine/render/internal/RenderList.h"
#include "engine/types/TypeDescription.h"

namespace Engine {

void Light::Enabled()
{
    RenderList::Add(*this);
}

void Light::Disabled()
{
    RenderList::Remove(*this);
}

void Light::Describe(TypeDescription<Light>& type)
{
    // Stored names are texts of their own, so renaming a field must leave them alone.
    type.Is<Component>()
        .Stored<&Light::color>("color")
        .Stored<&Light::intensity>("intensity")
        .Stored<&Light::layerMask>("layerMask")
        .Stored<&Light::shadowStrength>("shadowStrength")
        .Stored<&Light::skyColor>("skyColor")
        .Stored<&Light::groundColor>("groundColor");
}

} // namespace Engine
