#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <optional>
#include <string>

namespace KorvaneModules::DeviceSynchronization {

/// What the web service said of this device when it last registered.
struct CloudDevice {
    std::optional<std::string> CloudId;
    std::optional<std::string> PlayerId;
    bool PushEnabled = false;
    std::optional<std::string> CountryCode;

    static void Describe(TypeDescription<CloudDevice>& type);
};

class IDeviceRegistrator {
public:
    virtual ~IDeviceRegistrator() = default;
    /// Sends nothing unless the device is new or has changed, or the last time is 30 days ago. A failure changes
    /// nothing.
    virtual Fibers::Routine CreateOrUpdateDevice() = 0;
};

class IDeviceCache {
public:
    virtual ~IDeviceCache() = default;
    virtual bool HasValidDevice() const = 0;
    /// None until it is registered.
    virtual Ref<const CloudDevice> GetDevice() const = 0;
};

class IDeviceState {
public:
    virtual ~IDeviceState() = default;
    /// The device has to register again.
    virtual void ResetDevice() = 0;
};

} // namespace KorvaneModules::DeviceSynchronization
