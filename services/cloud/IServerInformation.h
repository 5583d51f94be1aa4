#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <optional>
#include <string>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// What the last answers of the web service said, also those of an earlier run. Times are unix seconds, 0 until known.
class IServerInformation {
public:
    virtual ~IServerInformation() = default;

    virtual int64_t GetServerTime() const = 0;
    /// By the device's clock.
    virtual int64_t GetServerTimeReceived() const = 0;
    virtual std::optional<std::string> GetNonceSession() const = 0;
    /// Empty until there is one.
    virtual std::string GetNonceValue() const = 0;
};

/// The same as it comes in; failures bring it too.
class ICloudResponseEvents {
public:
    virtual ~ICloudResponseEvents() = default;

    /// With the endpoint; never empty.
    virtual Event<const JsonTable&, const std::string&>& MetaDataReceived() = 0;
    virtual Event<int64_t>& ServerTimeUpdated() = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
