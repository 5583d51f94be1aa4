/*
 * Translates the module's crash interface into static calls of the engine's SDK and holds no state
 * of its own. It adds logic where the two differ: severities are mapped, a session property is
 * replaced, the end state of the last run is reduced to yes or no, and an exception is passed on
 * only if the SDK has none yet.
 */
#include "analytics/crash/internal/CrashSdkWrapper.h"

#include "engine/crash/CrashSdk.h"

namespace KorvaneModules::CrashSdk {

namespace {

using Sdk = Engine::CrashSdk;

Sdk::Severity SeverityOf(MessageType type)
{
    switch (type) {
    case MessageType::Info:
        return Sdk::Severity::Info;
    case MessageType::Warning:
        return Sdk::Severity::Warning;
    case MessageType::Error:
        // Error shares the return below the switch, which also covers a value outside the
        // enumeration.
        break;
    }
    return Sdk::Severity::Error;
}

} // namespace

void CrashSdkWrapper::SetSessionProperty(const std::string& key, const std::string& value)
{
    // An existing key is removed first, so that a new value replaces the old: setting "level" to 1
    // and then to 2 leaves 2.
    if (Sdk::SessionProperties().contains(key))
        Sdk::RemoveSessionProperty(key);
    Sdk::AddSessionProperty(key, value);
}

void CrashSdkWrapper::SetUserIdentifier(const std::string& userIdentifier)
{
    Sdk::SetUserIdentifier(userIdentifier);
}

bool CrashSdkWrapper::DidCrashInLastSession() const
{
    return Sdk::LastRunEndState() == Sdk::EndState::Crash;
}

void CrashSdkWrapper::StartSdk(const std::string& appId)
{
    Sdk::Start(appId);
}

void CrashSdkWrapper::LogBreadcrumb(const std::string& message)
{
    Sdk::AddBreadcrumb(message);
}

void CrashSdkWrapper::LogMessage(const std::string& message, MessageType type, const Payload& payload)
{
    Sdk::LogMessage(message, SeverityOf(type), payload);
}

void CrashSdkWrapper::StartView(const std::string& viewName)
{
    Sdk::StartView(viewName);
}

void CrashSdkWrapper::EndView(const std::string& viewName)
{
    Sdk::EndView(viewName);
}

void CrashSdkWrapper::UnhookCrashReporter()
{
    Sdk::RemoveLogHook();
}

void CrashSdkWrapper::ReportIfUnheard(const std::string& message, const std::string& stackTrace)
{
    // The SDK is asked, rather than a flag kept here, so an exception that it heard through the
    // log counts too.
    if (!Sdk::HasLoggedException())
        Sdk::LogException(message, stackTrace);
}

} // namespace KorvaneModules::CrashSdk
