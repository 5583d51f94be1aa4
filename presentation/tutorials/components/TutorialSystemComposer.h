/*
 * Declares the composer that sets up component tutorials from a view presenter and the user
 * settings. Nothing has to be called on it after construction, as the work goes on through
 * subscriptions.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/screens/IViewPresenter.h"
#include "services/settings/IUserSettings.h"

namespace Client {

class TutorialStarter;

/// Lets every `BaseTutorialComponent` run when its view is shown.
class TutorialSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    TutorialSystemComposer(const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter,
        const Ref<Korvane::IUserSettings>& userSettings);

    static void Describe(TypeDescription<TutorialSystemComposer>& type);

private:
    // Owns the runner and the persistence too, so the subscriptions last as long as this.
    Ref<TutorialStarter> starter;
};

} // namespace Client
