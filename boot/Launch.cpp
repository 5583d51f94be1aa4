#include "boot/Launch.h"

#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "boot/ContentReport.h"
#include "boot/DevelopmentLogin.h"
#include "boot/GameTypes.h"
#include "boot/GuestBoot.h"
#include "boot/OutsideWorld.h"
#include "boot/SceneGuest.h"
#include "boot/ScriptOrders.h"
#include "boot/Switches.h"
#include "boot/ThrowawayState.h"
#include "economy/iap/InAppPurchaseSystemBuilder.h"
#include "engine/core/Log.h"
#include "engine/core/MachineTime.h"
#include "engine/core/QuitSignals.h"
#include "engine/core/ShiftedTime.h"
#include "engine/device/AddressOpener.h"
#include "engine/device/Alert.h"
#include "engine/device/DesktopLocale.h"
#include "engine/device/Window.h"
#include "engine/net/FramePatience.h"
#include "engine/storage/FolderLock.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/store/AppStore.h"
#include "engine/testing/ScriptPlayer.h"

#include <cstdio>
#include <exception>
#include <optional>
#include <stdexcept>

namespace {

constexpr const char* NoDisplay = QUARLOW_DEVELOPMENT
    ? "There is no display to open a window on; ./play --offscreen plays without one"
    : "There is no display to open a window on";

constexpr int UnsavedExitCode = 74;

#if QUARLOW_DEVELOPMENT
void ChooseStore(const std::string& store)
{
    KorvaneModules::InAppPurchase::InAppPurchaseSystemBuilder::SetUsesDevelopmentStore(store == "canned");
    if (store == "buy")
        Engine::AppStore::SetSheetAnswer(Engine::SheetAnswer::Buy);
    else if (store == "cancel")
        Engine::AppStore::SetSheetAnswer(Engine::SheetAnswer::Cancel);
    else if (store == "later")
        Engine::AppStore::SetSheetAnswer(Engine::SheetAnswer::PayLater);
}
#endif

void Run(const Switches& switches, void (*startFirstScene)())
{
    const Engine::QuitSignals signals; // Before anything begins that has to end in order.
    Engine::ApplicationSettings settings = switches.settings;
    if (settings.display == Engine::ApplicationSettings::Display::Window && !Engine::Window::HasDisplay())
        throw std::runtime_error(NoDisplay);
    std::optional<ThrowawayState> guest;
    if (!switches.level.empty() || !switches.scene.empty())
        guest.emplace(ThrowawayState::Content::Empty);
    else if (!switches.home.empty())
        Engine::Folders::SetPersistent(switches.home);
    // Each of two would write its own state over what the other has earned.
    const Engine::FolderLock home(Engine::Folders::Persistent());
    if (home.IsHeldByAnother())
        throw std::runtime_error("The game is already running with the state in " + Engine::Folders::Persistent());

    std::optional<OutsideWorld> outside; // Outlives the application, but begins only if that can.
    RegisterGameTypes();
    std::optional<Engine::ScriptPlayer> player;
    if (!switches.script.empty()) {
        settings.time = &player.emplace(switches.script, ScriptOrders()).Time();
        player->DrawEvery(switches.drawnEvery);
    }
    if (switches.patience)
        Engine::FramePatience::Set(std::chrono::seconds(*switches.patience));
    Engine::ShiftedTime time(settings.time ? *settings.time : Engine::MachineTime(), switches.clockShift);
    settings.time = &time;
    AnalyticsTools::SetSwitches(switches.analytics);
    DevelopmentLogin::SetWanted(switches.login);
    Engine::Application application(settings);
    Engine::DesktopLocale::HandToDevice();
    outside.emplace(switches.service);
    if (settings.display == Engine::ApplicationSettings::Display::Window && !player)
        Engine::AddressOpener::UseProgram(Engine::AddressOpener::DesktopProgram);
    if (settings.display != Engine::ApplicationSettings::Display::Window && !player)
        Engine::Alert::SetUnattended();
    if (!switches.scene.empty())
        SceneGuest::Play(switches.scene);
    else if (switches.level.empty())
        startFirstScene();
    else
        GuestBoot::StartAt(switches.level);
    if (player)
        player->Run(application, settings.fast);
    else
        application.Run();
}

/// Once the application has gone: it may crash, or fail to save, with its last breath.
int ExitCode()
{
    using KorvaneModules::CrashSdk::CrashSdkSystemBuilder;
    if (CrashSdkSystemBuilder::HasCrashed())
        return CrashSdkSystemBuilder::CrashExitCode;
    return Engine::Preferences::HaveEndedUnsaved() ? UnsavedExitCode : 0;
}

} // namespace

int Launch(int argumentCount, char** arguments, void (*startFirstScene)())
try {
#if QUARLOW_DEVELOPMENT
    const Switches switches = Switches::Read({arguments + 1, arguments + argumentCount});
    if (switches.wantsHelp) {
        std::fwrite(Switches::Help.data(), 1, Switches::Help.size(), stdout);
        return 0;
    }
    if (switches.checksContent) {
        RegisterGameTypes();
        return ReportOnContent();
    }
    Engine::Log::SetVerbose(switches.isVerbose);
    ChooseStore(switches.store);
#else
    const Switches switches;
#endif
    Run(switches, startFirstScene);
    return ExitCode();
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
