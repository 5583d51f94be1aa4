#pragma once

#include <cstdint>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// What a request has to prove. The numbers order the parts of a synchronisation.
enum class AuthenticationMode : int32_t { None = 0, DeviceRegistration = 1, Device = 2, User = 3 };

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
