/*
 * Declares the composer through which other systems get the factory for cut-out surfaces.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/tutorials/cutouts/ICutoutSurface.h"

namespace KorvaneModules::CutoutSurfaces {

class CutoutSurfacesSystem final : public SystemComposition::ISystemComposer {
public:
    CutoutSurfacesSystem();

    // Set in the constructor, so it is ready before Describe's entry is read.
    Ref<ICutoutSurfaceFactory> cutoutSurfaceFactory;

    static void Describe(TypeDescription<CutoutSurfacesSystem>& type);
};

} // namespace KorvaneModules::CutoutSurfaces
