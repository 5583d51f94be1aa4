#pragma once

#include <cstdint>

namespace KorvaneModules::KorvaneRequest {

/// `Interactive` is for what a player is waiting for: it doesn't queue behind the others.
enum class RequestPriority : int32_t { Default = 0, Interactive = 100 };

} // namespace KorvaneModules::KorvaneRequest
