/*
 * Registers the list of completed view tutorials as an entry of the player's settings, under the
 * key "menuTutorial", with the ids in the JSON field "completedTutorials".
 */
#include "presentation/tutorials/views/TutorialPersistableState.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace KorvaneModules::ViewTutorials {

void TutorialPersistableState::Describe(TypeDescription<TutorialPersistableState>& type)
{
    type.Is<Korvane::IPersistableState<TutorialPersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"menuTutorial"})
        .Json<&TutorialPersistableState::CompletedTutorials>("completedTutorials");
}

} // namespace KorvaneModules::ViewTutorials
