#pragma once

#include <string_view>

namespace KorvaneModules::KorvaneLogging {

/// Under which name a package logs. Each has one class `LogCategory` with a static `Instance`.
class ILogCategory {
public:
    virtual ~ILogCategory() = default;
    virtual std::string_view CategoryName() const = 0;
};

} // namespace KorvaneModules::KorvaneLogging
