#pragma once

#include <cstdint>

namespace KorvaneModules::InstallTimeTracking {

class IInstallTime {
public:
    virtual ~IInstallTime() = default;
    /// Whole ones; below 0 when the clock was set back.
    virtual int32_t GetSecondsSinceFirstInstall() = 0;
};

} // namespace KorvaneModules::InstallTimeTracking
