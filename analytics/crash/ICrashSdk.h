#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

namespace KorvaneModules::CrashSdk {

enum class MessageType : int32_t { Info = 0, Warning = 1, Error = 2 };

/// The session that goes with every crash report. All of it leaves the device: nothing secret belongs here.
class ICrashSdk {
public:
    using Payload = std::optional<std::map<std::string, std::string>>;

    virtual ~ICrashSdk() = default;

    /// For this session, in place of an earlier value.
    virtual void SetSessionProperty(const std::string& key, const std::string& value) = 0;
    virtual void SetUserIdentifier(const std::string& userIdentifier) = 0;
    /// Only knows of crashes that ended the process at once; `ICrashReporter` knows of all.
    virtual bool DidCrashInLastSession() const = 0;
    virtual void StartSdk(const std::string& appId) = 0;
    virtual void LogBreadcrumb(const std::string& message) = 0;
    virtual void LogMessage(const std::string& message, MessageType type, const Payload& payload) = 0;
    virtual void StartView(const std::string& viewName) = 0;
    virtual void EndView(const std::string& viewName) = 0;
};

} // namespace KorvaneModules::CrashSdk
