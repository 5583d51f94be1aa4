#pragma once

#include "services/settings/IUserSettings.h"

namespace Client::WinStreak {

/// An entry in the player's settings.
struct WinStreakPersistableState final : Korvane::IPersistableState<WinStreakPersistableState> {
    int CurrentTier = 0;
    bool HasSeenWinStreakInfo = false; // kept for other versions
    int StreakLength = 0;

    /// The streak itself stays that of this device.
    void MergeFromOther(const WinStreakPersistableState& newest, const Ref<WinStreakPersistableState>& last) override;

    static void Describe(TypeDescription<WinStreakPersistableState>& type);
};

} // namespace Client::WinStreak
