#pragma once

#include "services/settings/IUserSettings.h"

#include <vector>

namespace Client::FirstTimeUserExperience {

/// The steps of the funnel that were reported, on whichever device.
struct FirstTimeExperiencePersistableState final : Korvane::IPersistableState<FirstTimeExperiencePersistableState> {
    std::vector<int32_t> SeenSteps;

    /// A step that was reported from any device stays reported.
    void MergeFromOther(const FirstTimeExperiencePersistableState& newest,
        const Ref<FirstTimeExperiencePersistableState>& last) override;

    static void Describe(TypeDescription<FirstTimeExperiencePersistableState>& type);
};

} // namespace Client::FirstTimeUserExperience
