/*
 * Does all its work in the constructor and doesn't keep the tier it is given. `IDeviceTier` is
 * only declared here, so a source file that calls it must include Tier.h.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::TieredPerformance::Model {
class IDeviceTier;
}

namespace Client::TieredPerformance {

/// Makes physics as fine as the device can bear.
class TieredPerformanceAdapterSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    explicit TieredPerformanceAdapterSystem(
        const Ref<KorvaneModules::TieredPerformance::Model::IDeviceTier>& deviceTier);

    static void Describe(TypeDescription<TieredPerformanceAdapterSystem>& type);
};

} // namespace Client::TieredPerformance
