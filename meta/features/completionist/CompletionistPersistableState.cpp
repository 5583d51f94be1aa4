/*
 * Merges two copies of the completionist's saved state and binds its fields to their keys in the
 * settings.
 */
#include "meta/features/completionist/CompletionistPersistableState.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace Client::Completionist::Data {

void CompletionistPersistableState::MergeFromOther(
    const CompletionistPersistableState& newest, const Ref<CompletionistPersistableState>&)
{
    // On a tie this copy stays. With 5 levels here and 6 there, all three fields are taken over,
    // never a mix, so SeenInfoView may even go back to false.
    if (CompletedLevels.size() >= newest.CompletedLevels.size())
        return;
    SeenInfoView = newest.SeenInfoView;
    LastCompletedLevelIndex = newest.LastCompletedLevelIndex;
    CompletedLevels = newest.CompletedLevels;
}

void CompletionistPersistableState::Describe(TypeDescription<CompletionistPersistableState>& type)
{
    type.Is<Korvane::IPersistableState<CompletionistPersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"completionist"})
        .Json<&CompletionistPersistableState::SeenInfoView>("st")
        .Json<&CompletionistPersistableState::LastCompletedLevelIndex>("lci")
        .Json<&CompletionistPersistableState::CompletedLevels>("cl");
}

} // namespace Client::Completionist::Data
