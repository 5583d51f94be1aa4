/*
 * Builds the factory for cut-out surfaces together with its asset model, and offers it to the
 * composition by name.
 */
#include "presentation/tutorials/cutouts/CutoutSurfacesSystem.h"

#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/cutouts/internal/CutoutSurface.h"

namespace KorvaneModules::CutoutSurfaces {

CutoutSurfacesSystem::CutoutSurfacesSystem()
    : cutoutSurfaceFactory(MakeRef<CutoutSurfaceFactory>(MakeRef<AssetModel>()))
{
}

void CutoutSurfacesSystem::Describe(TypeDescription<CutoutSurfacesSystem>& type)
{
    // The name belongs to the contract with whoever asks for the factory, so it must change on
    // both sides together.
    type.Is<ISystemComposer>().Built<>().Gives<&CutoutSurfacesSystem::cutoutSurfaceFactory>("CutoutSurfaceFactory");
}

} // namespace KorvaneModules::CutoutSurfaces
