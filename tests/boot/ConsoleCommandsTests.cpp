/*
 * Collects the console commands found by the assemblies scanner and compares them, context by
 * context, with a written list. It also checks that a single command name, ChangeToSameScreen,
 * closes the console when it is run.
 */
#include "runtime/console/CommandCollector.h"

#include <gmock/gmock.h>
#include <map>
#include <set>

using namespace KorvaneModules::RuntimeConsole;

TEST(GameTypes, TheCollectorFindsTheCommandsOfAllPackages)
{
    using Names = std::multiset<std::string>;
    // Multisets, so a command registered twice under one name in a context fails, while the order
    // in which commands are found doesn't matter. A new command in one of these contexts has to be
    // added here.
    const std::map<std::string, Names> expected = {
        {"UserSettings", {"ExportUserSettings", "RestoreFromString", "SettingsToString"}},
        {"LevelAssetDatabase", {"ShowRevisionNumber", "ShowRevisionNumberForMainDatabase", "HasDatabaseInCache"}},
        {"Localization", {"SetLanguage", "ResetLanguage", "SetDebugLanguage"}},
        {"HapticFeedback",
            {"Play", "BlockHapticFeedbacks", "IsEnabled", "IsDeviceSupported", "TurnOn", "TurnOff",
                "SetLoopedHapticType", "SetLoopedDelay", "StartVibrationLoop", "SetLoggerState"}},
        {"CrashReporting",
            {"[Native_Crash]ForceCrashNullPointer", "[Native_Crash]ForceCrashThrowException",
                "[Native_Crash]ForceCrashRaiseException", "[Native_Crash]ForceCrashNative", "GetPreferencesAsJson",
                "[Script_Crash]ForceCrashScriptNullReference"}},
        {"Reflection", {"ExecuteMethod"}},
        {"FullScreenManager", {"ChangeToSameScreen"}},
        {"Attribution",
            {"LogConfiguration", "SendEvent", "SendEventWithProperty", "EmulatePurchase", "EmulatePurchase2",
                "EmulateAdRevenue"}},
        {"DeviceHaptics", {"Vibrate"}},
    };

    std::map<std::string, Names> found;
    const CommandCollector collector(KorvaneModules::ReflectionUtilities::RuntimeAssembliesScannerFactory::Create());
    for (const ConsoleCommand& command : collector.Collect()) {
        found[command.commandContext].insert(command.commandName);
        const bool closesConsole = command.options == ConsoleCommandOptions::CloseConsoleOnExecute;
        EXPECT_EQ(closesConsole, command.commandName == "ChangeToSameScreen") << command.commandName;
    }
    // Goes by the expected contexts: within each the names must match exactly, but a further
    // context doesn't fail the test. A context that wasn't found gives an empty set through
    // operator[], which then differs from the list.
    for (const auto& [context, names] : expected)
        EXPECT_EQ(found[context], names) << context;
}
