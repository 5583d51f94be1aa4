#include "content/creatures/BirdSettings.h"

#include "engine/types/TypeDescription.h"

namespace Code::Client::Quarlow {

void BirdSettings::Describe(TypeDescription<BirdSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&BirdSettings::collectDuration>("collectDuration")
        .Stored<&BirdSettings::collectCurve>("collectCurve")
        .Stored<&BirdSettings::downCurve>("downCurve")
        .Stored<&BirdSettings::rotation>("rotation")
        .Stored<&BirdSettings::graceRadius>("graceRadius")
        .Stored<&BirdSettings::alertRadius>("alertRadius")
        .Stored<&BirdSettings::featherEffectDelay>("featherEffectDelay")
        .Stored<&BirdSettings::animationTransitionTime>("animationTransitionTime")
        .Stored<&BirdSettings::fallSpeedCurve>("fallSpeedCurve")
        .Stored<&BirdSettings::scaleCurve>("scaleCurve")
        .Stored<&BirdSettings::angleFromHole>("angleFromHole")
        .Stored<&BirdSettings::stretch>("stretch")
        .Stored<&BirdSettings::rollVariation>("rollVariation");
}

} // namespace Code::Client::Quarlow
