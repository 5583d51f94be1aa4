#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The number under which a GUID is sent; none for an empty text. Any other that is no GUID is reported as damage.
std::optional<int64_t> FingerprintOf(const std::string& guid);

} // namespace KorvaneModules::KorvaneAnalyticsModule
