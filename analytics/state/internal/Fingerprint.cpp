#include "analytics/state/internal/Fingerprint.h"

#include "analytics/events/internal/Trouble.h"
#include "foundation/hashing/FarmHash.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

std::optional<int64_t> FingerprintOf(const std::string& guid)
{
    if (guid.empty())
        return std::nullopt;
    try {
        return static_cast<int64_t>(Farmhash::FarmHash::Fingerprint64(guid));
    } catch (const std::exception&) {
        Trouble::Report(Trouble::Kind::DamagedRecord, "an id is no GUID");
        return std::nullopt;
    }
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
