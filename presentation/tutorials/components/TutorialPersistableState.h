#pragma once

#include "presentation/tutorials/CompletedTutorialList.h"
#include "services/settings/IUserSettings.h"

namespace Client {

/// The ids of the component tutorials that have started, and of the boosters that a level has taught and given. An
/// entry in the player's settings.
struct TutorialPersistableState final : Korvane::IPersistableState<TutorialPersistableState>,
                                        KorvaneModules::CompletedTutorialList {
    void MergeFromOther(const TutorialPersistableState& newest, const Ref<TutorialPersistableState>&) override
    {
        AddAllOf(newest);
    }

    static void Describe(TypeDescription<TutorialPersistableState>& type);
};

} // namespace Client
