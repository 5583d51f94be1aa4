/*
 * Builds a few of the game's systems on a copy of the player's state and prints what they found
 * out. Each system takes parts of earlier ones, which fixes the order: device facts and life cycle
 * events come first, the configuration needs both, analytics needs the install id and the events,
 * and the tiers need configuration, analytics and facts. Printing starts when all of them stand,
 * so a system that throws while it is built leaves no half report.
 */
#include "tools/inspect/DeviceReport.h"

#include "analytics/events/KorvaneAnalytics.h"
#include "boot/ThrowawayState.h"
#include "engine/Application.h"
#include "engine/device/DeviceFacts.h"
#include "runtime/configuration/ConfigurationSystemBuilder.h"
#include "runtime/configuration/ConfigurationTypesCollector.h"
#include "runtime/device/SystemInfoHelperSystemBuilder.h"
#include "runtime/device/TieredPerformanceSystemBuilder.h"
#include "runtime/json/JsonText.h"
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "runtime/types/EnumName.h"
#include "services/cloud/InstallIdSystemBuilder.h"

#include <fmt/format.h>

using namespace KorvaneModules;
using SystemInfoHelperModule::ISystemInfo;

namespace {

// The caller names just the system it expects; the builder's type follows from the argument.
template <class System, class Builder> Ref<System> Build(Builder builder)
{
    return Engine::Cast<System>(builder.Build());
}

// The value is formatted first and then put in as an argument, so braces in a device's own texts
// are printed and not taken for places to fill. Names of up to 26 characters keep the values in
// one column.
template <class... A> void PrintLine(std::string_view name, fmt::format_string<A...> format, A&&... arguments)
{
    fmt::print("    {:<26}{}\n", name, fmt::format(format, std::forward<A>(arguments)...));
}

void PrintDevice(ISystemInfo& info)
{
    fmt::print("Device\n");
    PrintLine("model", "{} ({} {})", info.GetModel(), info.GetManufacturer(), info.GetDevice());
    PrintLine("system", "{}, version {}", Engine::DeviceFacts::Current().operatingSystem,
        info.GetOperatingSystemVersion().ToString());
    PrintLine("kind", "{} {}", info.GetDeviceType(), info.IsTablet() ? "tablet" : "phone");
    PrintLine("locale, time zone", "{}, {}", info.GetCurrentLocale(), info.GetTimeZoneId());
    PrintLine("free storage", "{} MB", info.GetAvailableStorage() / (1024 * 1024));
    PrintLine("game", "{} {}, version code {}, from {}", info.GetPackageName(), info.GetVersionName(),
        info.GetVersionCode(), info.GetStore());
}

void PrintTier(const TieredPerformance::Model::Tier& tier)
{
    fmt::print("Performance tier\n");
    PrintLine(EnumName(tier.CurrentTier), "{}: {}", EnumName(tier.MappingInfo), tier.DatabaseName);
    // The score and its two limits belong to this way of finding a tier, so other tiers are
    // printed without them.
    if (tier.MappingInfo == TieredPerformance::Analytics::DeviceToTierMappingInfo::PassmarkMapping)
        PrintLine("score", "{}; low up to {}, high from {}", tier.Passmark, tier.LowerThreshold, tier.UpperThreshold);
}

void PrintConfiguration(const Configuration::ConfigurationSystem& system)
{
    fmt::print("Configuration, version {}\n", system.configurationRepository->GetVersion());
    const std::string stored = KorvanePrefs::PlayerPrefsSignedString("Configuration", "PersistentConfiguration").Load();
    // A missing or unreadable document counts as empty; every class is then listed as not in it.
    JsonTable document = hashtableFromJson(stored).value_or(JsonTable());
    // The version has no class of its own and would otherwise turn up below as something that no
    // class reads.
    document.Remove("Version");
    for (const auto& [name, type] : Configuration::ConfigurationTypesCollector::Collect()) {
        // Removing serves as the question too: what a class claims leaves the table, and what is
        // left at the end is what nobody reads. With "Shop" and "Old" stored and a class only for
        // "Shop", the last loop prints "Old".
        const bool isThere = document.Remove(name);
        PrintLine(
            name, "{}{}", Engine::TypeName(type), isThere ? "" : ", not in the document: the values of its class");
    }
    for (const auto& [name, value] : document)
        PrintLine(name, "no class reads it");
}

} // namespace

void ReportOnDevice()
{
    // Has to come before the application and go after it, so that all systems below read and write
    // the copy.
    const ThrowawayState state(ThrowawayState::Content::CopyOfPlayers);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});

    // Only the facts are kept; the Ref to the system around them ends with this statement. The
    // configuration and the tiers are kept whole, because the printing reads them through their
    // systems.
    const Ref<ISystemInfo> info =
        Build<SystemInfoHelperModule::SystemInfoSystem>(SystemInfoHelperModule::SystemInfoHelperSystemBuilder())
            ->systemInfo;
    const auto events = Build<ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder::System>(
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder())
                            ->applicationLifeCycleEvents;
    const auto configuration =
        Build<Configuration::ConfigurationSystem>(Configuration::ConfigurationSystemBuilder(info, events));
    const auto installId =
        Build<InstallIdentification::InstallIdSystem>(InstallIdentification::InstallIdSystemBuilder())->installId;
    // Nothing here reads the analytics; the builder of the tiers asks for it.
    const auto analytics = MakeRef<::KorvaneAnalytics::KorvaneAnalytics>(installId, AnalyticsConfiguration(), events);
    const auto tiers = Build<TieredPerformance::TieredPerformanceSystem>(
        TieredPerformance::TieredPerformanceSystemBuilder(configuration->configurationGetterFactory, analytics, info));

    PrintDevice(*info);
    PrintTier(tiers->deviceTier->GetTier());
    PrintConfiguration(*configuration);
    fmt::print("The last start {} its boot.\n",
        events->DidCompleteBootstrappingPreviousSession() ? "completed" : "did not complete");
}
