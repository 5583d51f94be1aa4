/*
 * Describes the settings entry: "tutorials" names the entry and "completedTutorials" the list of
 * ids in its JSON. Both names belong to the saved data.
 */
#include "presentation/tutorials/components/TutorialPersistableState.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace Client {

void TutorialPersistableState::Describe(TypeDescription<TutorialPersistableState>& type)
{
    type.Is<Korvane::IPersistableState<TutorialPersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"tutorials"})
        .Json<&TutorialPersistableState::CompletedTutorials>("completedTutorials");
}

} // namespace Client
