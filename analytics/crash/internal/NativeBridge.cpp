/*
 * Forwards the requests of crash reporting to a Java plugin on Android, and answers them with a
 * warning where that plugin isn't used.
 */
#include "analytics/crash/internal/NativeBridge.h"

#include "analytics/crash/internal/LogCategory.h"
#include "engine/device/Java.h"
#include "foundation/logging/Log.h"

namespace KorvaneModules::CrashReporting {

namespace {

// Java finds the method by its name at run time, so a name changed on one side only still compiles
// and fails when the call is made.
Engine::JavaValue CallPlugin(std::string_view method)
{
    return Engine::Java::New("dk.korvane.crashreporting.CrashReportingPlugin")->Call(method);
}

} // namespace

std::string NativeBridgeAndroid::GetPreferencesAsJson()
{
    return CallPlugin("getPreferencesAsJson").To<std::string>();
}

void NativeBridgeAndroid::ForceCrashNullPointer()
{
    CallPlugin("forceCrashNullPointer");
}

void NativeBridgeAndroid::ForceCrashThrowException()
{
    CallPlugin("forceCrashThrowException");
}

void NativeBridgeAndroid::ForceCrashRaiseException()
{
    CallPlugin("forceCrashRaiseException");
}

void NativeBridgeAndroid::ForceCrashNative()
{
    CallPlugin("forceCrashNative");
}

std::string NativeBridgeNull::GetPreferencesAsJson()
{
    WarnNotSupported();
    // An empty object rather than an empty text, so that a caller who parses the answer still gets
    // valid JSON.
    return "{}";
}

void NativeBridgeNull::WarnNotSupported()
{
    KorvaneLogging::Log::Warning(LogCategory::Instance(), [] { return "NotSupported"; });
}

} // namespace KorvaneModules::CrashReporting
