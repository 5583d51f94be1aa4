#pragma once

#include "presentation/tutorials/CompletedTutorialList.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::ViewTutorials {

/// The persist ids of the view tutorials that the player has had. An entry in the player's settings.
struct TutorialPersistableState final : Korvane::IPersistableState<TutorialPersistableState>, CompletedTutorialList {
    void MergeFromOther(const TutorialPersistableState& newest, const Ref<TutorialPersistableState>&) override
    {
        AddAllOf(newest);
    }

    static void Describe(TypeDescription<TutorialPersistableState>& type);
};

} // namespace KorvaneModules::ViewTutorials
