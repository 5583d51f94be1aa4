/*
 * Sets up the physics engine once, at construction, to suit the device's tier.
 */
#include "runtime/device/TieredPerformanceAdapterSystem.h"

#include "engine/physics/Physics.h"
#include "engine/types/TypeDescription.h"
#include "runtime/device/Tier.h"

using KorvaneModules::TieredPerformance::Model::IDeviceTier;
using KorvaneModules::TieredPerformance::Model::Tier;

namespace Client::TieredPerformance {

TieredPerformanceAdapterSystem::TieredPerformanceAdapterSystem(const Ref<IDeviceTier>& deviceTier)
{
    // If nobody has asked before, this call is what works the tier out and reports it.
    const Tier::TierType tier = deviceTier->GetTier().CurrentTier;
    // Low takes 50 steps a second, any other tier 60.
    Engine::Physics::SetStepLength(tier == Tier::TierType::Low ? 0.02f : 1.0f / 60.0f);
    // Only High gets 4 iterations; Low and Normal share 2.
    Engine::Physics::SetSolverIterations(tier == Tier::TierType::High ? 4 : 2);
}

void TieredPerformanceAdapterSystem::Describe(TypeDescription<TieredPerformanceAdapterSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>().Built<IDeviceTier>("deviceTier");
}

} // namespace Client::TieredPerformance
