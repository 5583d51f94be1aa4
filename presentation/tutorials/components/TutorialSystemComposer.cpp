/*
 * Builds the objects behind the component tutorials and joins them in the constructor. The starter
 * reacts to shown views and feeds the runner, while the persistence listens to the runner and
 * writes to the settings. Only the starter is stored, since it holds the other two.
 */
#include "presentation/tutorials/components/TutorialSystemComposer.h"

#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/components/internal/TutorialRunner.h"
#include "presentation/tutorials/components/internal/TutorialStarter.h"

namespace Client {

using KorvaneModules::ViewPresentation::IViewPresenter;

TutorialSystemComposer::TutorialSystemComposer(
    const Ref<IViewPresenter>& viewPresenter, const Ref<Korvane::IUserSettings>& userSettings)
{
    const auto state =
        MakeRef<::Shared::UserSettings::Module::UserSettingsGetter<TutorialPersistableState>>(userSettings);
    const auto runner = MakeRef<TutorialRunner>();
    // Subscribes to the runner before the starter exists, so no tutorial can start without being
    // recorded.
    const auto persistence = MakeRef<TutorialPersistence>(state, userSettings, *runner);
    starter = MakeRef<TutorialStarter>(runner, persistence, *viewPresenter);
}

void TutorialSystemComposer::Describe(TypeDescription<TutorialSystemComposer>& type)
{
    type.Is<ISystemComposer>().Built<IViewPresenter, Korvane::IUserSettings>("viewPresenter", "userSettings");
}

} // namespace Client
