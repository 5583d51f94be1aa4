/*
 * Stores the ids of the reported funnel steps and merges saved states as a union, so merging never
 * removes a step.
 */
#include "analytics/funnel/FirstTimeExperiencePersistableState.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

#include <algorithm>

namespace Client::FirstTimeUserExperience {

void FirstTimeExperiencePersistableState::MergeFromOther(
    const FirstTimeExperiencePersistableState& newest, const Ref<FirstTimeExperiencePersistableState>& last)
{
    const auto add = [this](const std::vector<int32_t>& steps) {
        for (const int32_t step : steps) {
            if (std::ranges::count(SeenSteps, step) == 0)
                SeenSteps.push_back(step);
        }
    };
    // Order is kept and duplicates are skipped: {1, 2} merged with {2, 3} and a last state of {4}
    // becomes {1, 2, 3, 4}. `last` may be null and then adds nothing.
    add(newest.SeenSteps);
    if (last)
        add(last->SeenSteps);
}

void FirstTimeExperiencePersistableState::Describe(TypeDescription<FirstTimeExperiencePersistableState>& type)
{
    type.Is<Korvane::IPersistableState<FirstTimeExperiencePersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"ftue"})
        .Json<&FirstTimeExperiencePersistableState::SeenSteps>("stepIds");
}

} // namespace Client::FirstTimeUserExperience
