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

/// Tells what an answer says at the moment when it comes in, also that of a failure.
class ICloudResponseEvents {
public:
    virtual ~ICloudResponseEvents() = default;

    /// The metadata of an answer, never empty, and the endpoint that gave it.
    virtual Event<const JsonTable&, const std::string&>& MetaDataReceived() = 0;
    virtual Event<int64_t>& ServerTimeUpdated() = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
