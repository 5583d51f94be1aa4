#pragma once

#include "analytics/crash/ICrashSdk.h"

namespace KorvaneModules::CrashSdk {

/// Hands every call to the engine layer's crash SDK.
class CrashSdkWrapper final : public ICrashSdk {
public:
    void SetSessionProperty(const std::string& key, const std::string& value) override;
    void SetUserIdentifier(const std::string& userIdentifier) override;
    bool DidCrashInLastSession() const override;
    void StartSdk(const std::string& appId) override;
    void LogBreadcrumb(const std::string& message) override;
    void LogMessage(const std::string& message, MessageType type, const Payload& payload) override;
    void StartView(const std::string& viewName) override;
    void EndView(const std::string& viewName) override;

    /// From here on the SDK doesn't hear the log.
    void UnhookCrashReporter();
    /// For an exception that came after that, or never was in the log. Does nothing once the SDK has one.
    void ReportIfUnheard(const std::string& message, const std::string& stackTrace);
};

} // namespace KorvaneModules::CrashSdk
