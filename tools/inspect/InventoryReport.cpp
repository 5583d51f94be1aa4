/*
 * Prints what a player owns, in four sections: amounts, timers, pending purchases and counts of
 * what was bought. ReportOnInventory makes the player's folder the persistent one, sets up a
 * throwaway state and an application without display or sound, and then builds the settings store.
 * Amounts and purchase counts come from that store, while the timers are read straight from the
 * preferences. The printers only work after this setup, in which the order of the steps matters.
 */
#include "tools/inspect/InventoryReport.h"

#include "boot/ThrowawayState.h"
#include "economy/iap/PersistedPurchases.h"
#include "economy/inventory/InventoryFormatting.h"
#include "economy/inventory/PersistableState.h"
#include "engine/Application.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/text/DateTime.h"
#include "runtime/json/JsonSerializer.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "services/timers/ITimer.h"
#include "services/timers/PlayersClock.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

using namespace KorvaneModules;
using Engine::DateTime;
using KorvaneModules::TimeTracking::PlayersClock;

namespace {

void PrintAmounts(Korvane::IUserSettings& settings)
{
    const auto state = settings.GetSettings<InventoryItems::PersistableState>();
    fmt::print("Amounts{}\n", state->items.IsEmpty() ? ": none" : "");
    for (const auto& [item, amount] : state->items)
        fmt::print("    {:<33} {}\n", item, amount);
}

/// As they are stored: a time tracker would set those right that lie in the future of this machine's clock.
std::vector<TimeTracking::TimerData> StoredTimers()
{
    // Either step may yield nothing: the stored text may give no table, or the table may have no
    // "timers" entry. A default JsonValue then goes into the conversion instead.
    const std::optional<JsonTable> stored =
        hashtableFromJson(KorvanePrefs::PlayerPrefsSignedString("Timing", "Timers").Load());
    const JsonValue* const timers = stored ? stored->Find("timers") : nullptr;
    return JsonSerializer::ArrayListToGenericList<TimeTracking::TimerData>(timers ? *timers : JsonValue());
}

void PrintTimers()
{
    const std::vector<TimeTracking::TimerData> timers = StoredTimers();
    fmt::print("Timers{}\n", timers.empty() ? ": none" : "");
    for (const auto& [name, start, duration] : timers) {
        // Elapsed time is held at zero or more, so a start in the future counts as a timer that
        // has just begun. With a duration of 600, a start 200 s ago leaves 400, and a start 50 s
        // ahead leaves 600, not 650. Zero or less is printed as run out.
        const int64_t left = duration - std::max<int64_t>(PlayersClock::Now().UnixSeconds() - start, 0);
        fmt::print("    {:<33} {} s from {} UTC; {}\n", name, duration,
            DateTime::FromUnixSeconds(start).ToText("yyyy-MM-dd HH:mm:ss"),
            left > 0 ? fmt::format("{} s left", left) : "run out");
    }
}

void PrintPendingPurchases()
{
    const IAPPurchasing::PersistedPendingDeferredIapPurchases pending;
    fmt::print("Pending purchases{}\n", pending.All().empty() ? ": none" : "");
    for (const auto& record : pending.All()) {
        fmt::print("    {}\n", record->IapIdentifier);
        for (const GameItems::GameItemAmount& reward : record->GameItems.Items)
            fmt::print("        {:<29} {}\n", reward.Id.Item.value_or(""), reward.Amount);
    }
}

void PrintPurchaseCounts(Korvane::IUserSettings& settings)
{
    // The provider may be null; an empty table then takes its place, so that the lookup below has
    // something to search.
    const Engine::AnyRef provider = settings.GetAllSettings()["purchasedPacks"];
    const JsonTable packs = provider ? JsonSerializer::ObjectToHashtable(provider) : JsonTable();
    const JsonTable* const counts = packs["pcs"].As<JsonTable>();
    fmt::print("Bought{}\n", counts && !counts->IsEmpty() ? "" : ": nothing");
    // The conditional yields a temporary table, a copy when there are counts, which the loop keeps
    // alive until it ends.
    for (const auto& [entry, count] : counts ? *counts : JsonTable())
        fmt::print("    {:<33} {}\n", entry, count.ToText());
}

} // namespace

void ReportOnInventory(const std::string& home)
{
    // Checked before anything is set up, so that a mistyped folder gives an error and not a report
    // of a player who owns nothing.
    if (!Engine::Files::Exists(Engine::Paths::Combine(home, Engine::Preferences::FileName)))
        throw std::runtime_error("No player's state lies in " + home);
    // Has to come before the throwaway state, which is asked for a copy of the player's state but
    // is told of the folder in no other way.
    Engine::Folders::SetPersistent(home);
    const ThrowawayState state(ThrowawayState::Content::CopyOfPlayers);
    // Locals are destroyed in reverse order, so the settings and the application are gone before
    // the throwaway state is.
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    const Ref<Korvane::IUserSettings> settings =
        UserSettings::UserSettingsSystemBuilder::BuildStore(UserSettings::SettingsProviderUtilities());
    PrintAmounts(*settings);
    PrintTimers();
    PrintPendingPurchases();
    PrintPurchaseCounts(*settings);
}
