/*
 * Offers ways to crash on purpose, and a look at the preferences, to the runtime console of
 * development builds. Four crash commands and the preferences command go through
 * `NativeBridgeFactory`; the script crash needs no bridge, because its null reference is the
 * point. `Describe` ties each function to its console name and description.
 */
#include "analytics/crash/internal/ConsoleCommands.h"

#include "analytics/crash/internal/LogCategory.h"
#include "analytics/crash/internal/NativeBridge.h"
#include "engine/types/TypeDescription.h"
#include "foundation/logging/Log.h"
#include "runtime/console/ConsoleCommand.h"

#if QUARLOW_DEVELOPMENT

namespace KorvaneModules::CrashReporting {

void ConsoleCommands::ForceCrashNullPointer()
{
    NativeBridgeFactory::CreateNativeBridge()->ForceCrashNullPointer();
}

void ConsoleCommands::ForceCrashThrowException()
{
    NativeBridgeFactory::CreateNativeBridge()->ForceCrashThrowException();
}

void ConsoleCommands::ForceCrashRaiseException()
{
    NativeBridgeFactory::CreateNativeBridge()->ForceCrashRaiseException();
}

void ConsoleCommands::ForceCrashNative()
{
    NativeBridgeFactory::CreateNativeBridge()->ForceCrashNative();
}

// Calls through a `Ref` that was never set. No bridge is created, as the crash has to come from
// this side and not from native code.
void ConsoleCommands::ForceCrashScriptNullReference()
{
    const Ref<INativeBridge> none;
    none->GetPreferencesAsJson();
}

std::string ConsoleCommands::GetPreferencesAsJson()
{
    std::string preferences = NativeBridgeFactory::CreateNativeBridge()->GetPreferencesAsJson();
    // The lambda returns a copy, so `preferences` is still whole for the return.
    KorvaneLogging::Log::Info(LogCategory::Instance(), [&] { return preferences; });
    return preferences;
}

void ConsoleCommands::Describe(TypeDescription<ConsoleCommands>& type)
{
    // Puts all six commands under "CrashReporting"; only the name and description differ.
    const auto command = [](const char* name, const char* description) {
        return RuntimeConsole::ConsoleCommand{"CrashReporting", name, description};
    };
    // Each `Marked` belongs to the `Function` right before it, so the pairs have to stay together.
    // The bracketed prefix is part of the command's name and tells a native crash from a script
    // one.
    type.Static()
        .Function<&ConsoleCommands::ForceCrashNullPointer>("ForceCrashNullPointer")
        .Marked(command("[Native_Crash]ForceCrashNullPointer", "Forces a crash by causing a null pointer"))
        .Function<&ConsoleCommands::ForceCrashThrowException>("ForceCrashThrowException")
        .Marked(command("[Native_Crash]ForceCrashThrowException", "Forces a crash by throwing an exception"))
        .Function<&ConsoleCommands::ForceCrashRaiseException>("ForceCrashRaiseException")
        .Marked(command("[Native_Crash]ForceCrashRaiseException", "Forces a crash by raising an exception"))
        .Function<&ConsoleCommands::ForceCrashNative>("ForceCrashNative")
        .Marked(command("[Native_Crash]ForceCrashNative", "Forces a crash by calling a native method"))
        .Function<&ConsoleCommands::ForceCrashScriptNullReference>("ForceCrashScriptNullReference")
        .Marked(
            command("[Script_Crash]ForceCrashScriptNullReference", "Forces a script crash by using a null reference"))
        .Function<&ConsoleCommands::GetPreferencesAsJson>("GetPreferencesAsJson")
        .Marked(command("GetPreferencesAsJson", "Gets preferences as json"));
}

} // namespace KorvaneModules::CrashReporting

#endif
