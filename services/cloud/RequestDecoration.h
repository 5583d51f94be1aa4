#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <string>
#include <vector>

// How other packages add to the body of requests.

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// One more field for the "context" of every request; none while key or value is empty.
class IContextDecorationProvider {
public:
    virtual ~IContextDecorationProvider() = default;
    virtual std::string GetKey() const = 0;
    virtual std::string GetValue() const = 0;
};

class IContextDecorator {
public:
    virtual ~IContextDecorator() = default;
    /// Throws when two providers have one key.
    virtual JsonTable GetContextDecorationData() const = 0;
    virtual void Register(Ref<IContextDecorationProvider> provider) = 0;
};

/// One field for the top of the body, in place of any of that name.
class IRequestMetaDataDecorator {
public:
    virtual ~IRequestMetaDataDecorator() = default;
    virtual std::string GetMetaDataKey() const = 0;
    virtual JsonValue GetMetaDataValue(const std::string& endPoint) const = 0;
    /// Patterns for `EndpointWildcardMatcher`.
    virtual std::vector<std::string> GetEndPoints() const = 0;
};

class IRequestMetaDataDecoratorRegistry {
public:
    virtual ~IRequestMetaDataDecoratorRegistry() = default;
    virtual void RegisterProvider(const Ref<IRequestMetaDataDecorator>& decorator) = 0;
    /// Only those of the first pattern that matches.
    virtual std::vector<Ref<IRequestMetaDataDecorator>> GetProviders(const std::string& endPoint) const = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
