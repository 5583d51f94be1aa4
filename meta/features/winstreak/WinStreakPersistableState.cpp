/*
 * Merges and describes the win streak's saved entry; its short JSON keys are what stored data is
 * found by.
 */
#include "meta/features/winstreak/WinStreakPersistableState.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace Client::WinStreak {

void WinStreakPersistableState::MergeFromOther(
    const WinStreakPersistableState& newest, const Ref<WinStreakPersistableState>& last)
{
    // Seen in either copy counts as seen: false in `newest` and true in `last` gives true. `last`
    // may be null, hence the test first.
    HasSeenWinStreakInfo = newest.HasSeenWinStreakInfo || (last && last->HasSeenWinStreakInfo);
}

void WinStreakPersistableState::Describe(TypeDescription<WinStreakPersistableState>& type)
{
    type.Is<Korvane::IPersistableState<WinStreakPersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"winStreak"})
        .Json<&WinStreakPersistableState::CurrentTier>("ct")
        .Json<&WinStreakPersistableState::HasSeenWinStreakInfo>("wi")
        .Json<&WinStreakPersistableState::StreakLength>("sl");
}

} // namespace Client::WinStreak
