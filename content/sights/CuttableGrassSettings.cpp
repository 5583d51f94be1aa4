/*
 * Tells the type system which fields of the grass settings are stored and under what names. It
 * only builds that description and changes no settings object.
 */
#include "content/sights/CuttableGrassSettings.h"

#include "engine/render/Particles.h"
#include "engine/types/TypeDescription.h"

namespace Code::Client::Quarlow {

void CuttableGrassSettings::Describe(TypeDescription<CuttableGrassSettings>& type)
{
    // Each field is paired with its name by hand, so a renamed or new field needs its line changed
    // or added here too.
    type.Is<Engine::DataAsset>()
        .Stored<&CuttableGrassSettings::randomRotation>("randomRotation")
        .Stored<&CuttableGrassSettings::sinkCurve>("sinkCurve")
        .Stored<&CuttableGrassSettings::distanceAdjustment>("distanceAdjustment")
        .Stored<&CuttableGrassSettings::clippingsEffect>("clippingsEffect");
}

} // namespace Code::Client::Quarlow
