#pragma once

#include "presentation/screens/IViewPresenter.h"
#include "presentation/tutorials/components/TutorialPersistableState.h"
#include "services/settings/UserSettingsGetter.h"

#include <string>

namespace Client {

class TutorialRunner;

/// Records each component tutorial when it starts, so that one which the player leaves doesn't come again either.
class TutorialPersistence {
public:
    using StateGetter = KorvaneModules::UserSettings::IUserSettingsGetter<TutorialPersistableState>;

    TutorialPersistence(
        Ref<StateGetter> persistableStateGetter, Ref<Korvane::IUserSettings> userSettings, TutorialRunner& runner);

    bool HasRun(const std::string& id) const;

private:
    void Record(const std::string& id);

    const Ref<StateGetter> persistableStateGetter;
    const Ref<Korvane::IUserSettings> userSettings;
    Subscription tutorialStarted;
};

/// Queues the component tutorials on the root of each view that is shown.
class TutorialStarter {
public:
    TutorialStarter(Ref<TutorialRunner> runner, Ref<TutorialPersistence> persistence,
        KorvaneModules::ViewPresentation::IViewPresenter& viewPresenter);

private:
    void OnViewShown(const KorvaneModules::ViewFramework::IView& view);

    const Ref<TutorialRunner> runner;
    const Ref<TutorialPersistence> persistence;
    Subscription viewShown;
};

} // namespace Client
