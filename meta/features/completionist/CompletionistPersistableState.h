#pragma once

#include "services/settings/IUserSettings.h"

#include <vector>

namespace Client::Completionist::Data {

/// An entry in the player's settings. The tokens lie in the inventory.
struct CompletionistPersistableState final : Korvane::IPersistableState<CompletionistPersistableState> {
    bool SeenInfoView = false;
    /// Despite its name the place on the reward track: one less than the number of claims.
    int LastCompletedLevelIndex = -1;
    /// Indexes of main levels, in the order of clearing. May come from another device and be of another database.
    std::vector<int> CompletedLevels;

    /// The copy with more cleared levels wins as a whole.
    void MergeFromOther(
        const CompletionistPersistableState& newest, const Ref<CompletionistPersistableState>& last) override;

    static void Describe(TypeDescription<CompletionistPersistableState>& type);
};

} // namespace Client::Completionist::Data
