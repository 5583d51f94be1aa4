/*
 * Registers friction and bounciness as stored fields of a data asset, under the names given here.
 */
#include "engine/physics/SurfaceMaterial.h"

#include "engine/types/TypeDescription.h"

namespace Engine {

void SurfaceMaterial::Describe(TypeDescription<SurfaceMaterial>& type)
{
    type.Is<DataAsset>()
        .Stored<&SurfaceMaterial::friction>("friction")
        .Stored<&SurfaceMaterial::bounciness>("bounciness");
}

} // namespace Engine
