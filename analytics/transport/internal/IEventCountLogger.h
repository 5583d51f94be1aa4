#pragma once

#include <string>

namespace KorvaneModules::Analytics::EventVerification {

/// Tells the collectors how many events of each kind there were in a day, so that they can see what got lost.
class IEventCountLogger {
public:
    virtual ~IEventCountLogger() = default;

    virtual void LogEvent(const std::string& schemaHash, const std::string& eventName, double unixTimestamp) = 0;
};

} // namespace KorvaneModules::Analytics::EventVerification
