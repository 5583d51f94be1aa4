#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::TieredPerformance {

namespace Analytics {

/// Where a tier came from.
enum class DeviceToTierMappingInfo : int32_t {
    PassmarkMapping = 0,
    FallbackMapping = 1,
    UserMapping = 2,
    NoMapping = 3
};

void Describe(TypeDescription<DeviceToTierMappingInfo>& type);

} // namespace Analytics

namespace Model {

/// How much the device can do, and how that was found out.
struct Tier {
    enum class TierType : int32_t { None = 0, Low = 1, Normal = 2, High = 3 };

    TierType CurrentTier = TierType::None;
    Analytics::DeviceToTierMappingInfo MappingInfo = Analytics::DeviceToTierMappingInfo::NoMapping;
    /// The benchmark's score; 0 or -1 when there is none.
    int32_t Passmark = 0;
    /// The table that knows the device, or "Fallback", "UserSelected", "None".
    std::string DatabaseName;
    // Scores up to the lower one are low, those from the upper one on are high.
    int32_t LowerThreshold = 0;
    int32_t UpperThreshold = 0;
};

void Describe(TypeDescription<Tier::TierType>& type);

/// The tier of this run. A player's own choice takes effect at the next start. Main thread only.
class IDeviceTier {
public:
    virtual ~IDeviceTier() = default;

    /// When the tier is worked out.
    virtual Event<const Tier&>& TierChanged() = 0;
    /// Worked out and reported at the first call.
    virtual const Tier& GetTier() = 0;
    /// Does nothing when the device is of that tier already.
    virtual void SetTierAndQuit(Tier::TierType tier) = 0;
    /// Forgets the player's choice.
    virtual void UseDefaultTierAndQuit() = 0;

    static void Describe(TypeDescription<IDeviceTier>&) { }
};

} // namespace Model

} // namespace KorvaneModules::TieredPerformance
