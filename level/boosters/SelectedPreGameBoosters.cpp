/*
 * Keeps the chosen boosters in a plain list, in the order of their selection, and finds them by
 * comparing references.
 */
#include "level/boosters/SelectedPreGameBoosters.h"

#include <algorithm>

namespace Client {

using KorvaneModules::Quarlow::IBooster;

bool SelectedPreGameBoosters::IsSelected(const Ref<IBooster>& definition) const
{
    return std::ranges::find(selectedDefinitions, definition) != selectedDefinitions.end();
}

void SelectedPreGameBoosters::Select(Ref<IBooster> definition)
{
    selectedDefinitions.push_back(std::move(definition));
}

void SelectedPreGameBoosters::Deselect(const Ref<IBooster>& definition)
{
    // Finds the earliest entry: after A, B, A this leaves B, A, and A still counts as selected.
    const auto found = std::ranges::find(selectedDefinitions, definition);
    // Erasing end() would be undefined, so a booster that isn't in the list is passed over.
    if (found != selectedDefinitions.end())
        selectedDefinitions.erase(found);
}

} // namespace Client
