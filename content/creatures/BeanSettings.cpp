#include "content/creatures/BeanSettings.h"

#include "engine/types/TypeDescription.h"

namespace Client {

void BeanSettings::Describe(TypeDescription<BeanSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&BeanSettings::alertRadius>("alertRadius")
        .Stored<&BeanSettings::transitionTime>("transitionTime")
        .Stored<&BeanSettings::graceRadius>("graceRadius")
        .Stored<&BeanSettings::collectDuration>("collectDuration")
        .Stored<&BeanSettings::collectCurve>("collectCurve")
        .Stored<&BeanSettings::downCurve>("downCurve")
        .Stored<&BeanSettings::holeSizeLevelRequired>("holeSizeLevelRequired")
        .Stored<&BeanSettings::speed>("speed")
        .Stored<&BeanSettings::rotationSpeed>("rotationSpeed");
}

} // namespace Client
