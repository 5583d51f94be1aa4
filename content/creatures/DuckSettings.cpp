#include "content/creatures/DuckSettings.h"

#include "engine/types/TypeDescription.h"

namespace Client {

void DuckSettings::Describe(TypeDescription<DuckSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&DuckSettings::speed>("speed")
        .Stored<&DuckSettings::rotationSpeed>("rotationSpeed")
        .Stored<&DuckSettings::holeSizeLevelRequired>("holeSizeLevelRequired")
        .Stored<&DuckSettings::featherEffectDelay>("featherEffectDelay")
        .Stored<&DuckSettings::collectDuration>("collectDuration")
        .Stored<&DuckSettings::collectCurve>("collectCurve")
        .Stored<&DuckSettings::collectionDownCurve>("collectionDownCurve")
        .Stored<&DuckSettings::collectionRotation>("collectionRotation")
        .Stored<&DuckSettings::stressedDistance>("stressedDistance")
        .Stored<&DuckSettings::collectionDistance>("collectionDistance")
        .Stored<&DuckSettings::scaredMinSearchRadius>("scaredMinSearchRadius")
        .Stored<&DuckSettings::scaredMaxSearchRadius>("scaredMaxSearchRadius")
        .Stored<&DuckSettings::scaredMaxFleeAngle>("scaredMaxFleeAngle")
        .Stored<&DuckSettings::scaredDistance>("scaredDistance")
        .Stored<&DuckSettings::annoyedMinSearchRadius>("annoyedMinSearchRadius")
        .Stored<&DuckSettings::annoyedMaxSearchRadius>("annoyedMaxSearchRadius")
        .Stored<&DuckSettings::annoyedDistance>("annoyedDistance")
        .Stored<&DuckSettings::bobAngleSpeed>("bobAngleSpeed")
        .Stored<&DuckSettings::bobMoveSpeed>("bobMoveSpeed")
        .Stored<&DuckSettings::bobMoveMagnitude>("bobMoveMagnitude")
        .Stored<&DuckSettings::bobAngleMagnitude>("bobAngleMagnitude");
}

} // namespace Client
