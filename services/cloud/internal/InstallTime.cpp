/*
 * Works out when the game was first started and how many seconds ago that was.
 */
#include "services/cloud/internal/InstallTime.h"

#include "runtime/tools/DateHelper.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::InstallTimeTracking {

using Engine::DateTime;

namespace {

constexpr const char* Format = "yyyy-MM-dd HH:mm:ss";

std::optional<DateTime> Read(const InstallTime::Store& store)
{
    const std::string text = store->Load();
    if (text.empty())
        return std::nullopt;
    try {
        return DateHelper::ParseDateTimeCultureSafe(text, Format);
    } catch (const std::invalid_argument&) {
        // Unreadable text counts as none, so the time is worked out and stored again.
        return std::nullopt;
    }
}

} // namespace

InstallTime::InstallTime(Ref<RuntimeTools::IKorvaneDateTime> dateTime, Store store, std::vector<Store> olderStores)
    : dateTime(std::move(dateTime))
    , store(std::move(store))
    , olderStores(std::move(olderStores))
{
    // Called for its side effect: the time is noted at the start, not at the first question.
    FirstInstallTime();
}

int32_t InstallTime::GetSecondsSinceFirstInstall()
{
    const DateTime firstInstall = FirstInstallTime();
    // Clamped first, because casting a double beyond the range of int32_t is undefined. The result
    // is negative if the clock was set back.
    return static_cast<int32_t>(
        std::clamp<double>(dateTime->UtcNow().SecondsSince(firstInstall), INT32_MIN, INT32_MAX));
}

DateTime InstallTime::FirstInstallTime()
{
    if (const std::optional<DateTime> stored = Read(store))
        return *stored;
    DateTime earliest = dateTime->UtcNow();
    // A store without a readable time changes nothing. With now at 100 and older stores of 40,
    // none and 70, the result is 40.
    for (const Store& older : olderStores)
        earliest = std::min(earliest, Read(older).value_or(earliest));
    store->Save(earliest.ToText(Format));
    return earliest;
}

} // namespace KorvaneModules::InstallTimeTracking
