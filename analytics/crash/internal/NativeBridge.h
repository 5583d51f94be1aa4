#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::CrashReporting {

/// What crash reporting needs of the phone's own code.
class INativeBridge {
public:
    virtual ~INativeBridge() = default;

    /// Every stored name, with the values that may leave the device.
    virtual std::string GetPreferencesAsJson() = 0;
    // Each ends the process in its own way. The plugin of a build for players has none of them.
    virtual void ForceCrashNullPointer() = 0;
    virtual void ForceCrashThrowException() = 0;
    virtual void ForceCrashRaiseException() = 0;
    virtual void ForceCrashNative() = 0;
};

/// Makes an object of the plugin for each call. What Java throws reaches the caller.
class NativeBridgeAndroid final : public INativeBridge {
public:
    std::string GetPreferencesAsJson() override;
    void ForceCrashNullPointer() override;
    void ForceCrashThrowException() override;
    void ForceCrashRaiseException() override;
    void ForceCrashNative() override;
};

/// For platforms without the plugin: only warns.
class NativeBridgeNull final : public INativeBridge {
public:
    std::string GetPreferencesAsJson() override;
    void ForceCrashNullPointer() override { WarnNotSupported(); }
    void ForceCrashThrowException() override { WarnNotSupported(); }
    void ForceCrashRaiseException() override { WarnNotSupported(); }
    void ForceCrashNative() override { WarnNotSupported(); }

private:
    static void WarnNotSupported();
};

class NativeBridgeFactory {
public:
    static Ref<INativeBridge> CreateNativeBridge() { return MakeRef<NativeBridgeAndroid>(); }
};

} // namespace KorvaneModules::CrashReporting
