/*
 * Keeps two session ids as text in the preferences and hands out their fingerprints as numbers.
 * Loading accepts only text that has a fingerprint, and the getters rely on this when they take
 * the value without a check. Until `NewSession` is called, the current id is the one stored by an
 * earlier run, if it was readable.
 */
#include "analytics/state/internal/SessionIdRepository.h"

#include "analytics/state/internal/Fingerprint.h"
#include "engine/text/Guid.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

#include <utility>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

constexpr const char* LastSessionName = "KorvaneAnalyticsLastSessionId";
constexpr const char* CurrentSessionName = "KorvaneAnalyticsCurrentSessionId";

std::string StoredOrFreshId(const char* name)
{
    const std::string stored = KorvanePlayerPrefs::GetString(name);
    // A fresh id isn't stored here; only `NewSession` writes to the preferences.
    return FingerprintOf(stored) ? stored : Engine::Guid::New();
}

} // namespace

SessionIdRepository::SessionIdRepository()
    : lastSessionId(StoredOrFreshId(LastSessionName))
    , currentSessionId(StoredOrFreshId(CurrentSessionName))
{
}

int64_t SessionIdRepository::GetPreviousSessionId() const
{
    return FingerprintOf(lastSessionId).value();
}

int64_t SessionIdRepository::GetCurrentSessionId() const
{
    return FingerprintOf(currentSessionId).value();
}

void SessionIdRepository::NewSession()
{
    // Moves the ids along by one: with A as last and B as current, B becomes last and a new C
    // current. Both are then stored, so the next run loads the same pair.
    lastSessionId = std::exchange(currentSessionId, Engine::Guid::New());
    KorvanePlayerPrefs::SetString(LastSessionName, lastSessionId);
    KorvanePlayerPrefs::SetString(CurrentSessionName, currentSessionId);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
