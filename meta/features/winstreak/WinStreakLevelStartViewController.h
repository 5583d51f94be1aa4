#pragma once

#include "engine/scene/Component.h"
#include "presentation/screens/IViewControllerFactory.h"
#include "presentation/screens/IViewPresenter.h"

namespace Client::WinStreak {

/// A banner that cheers the streak on.
class WinStreakLevelStartView final : public Component {
public:
    static void Describe(TypeDescription<WinStreakLevelStartView>& type);
};

/// Shows the banner for two seconds. No flow of the game asks for it.
class WinStreakLevelStartViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    explicit WinStreakLevelStartViewController(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter);

    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
};

} // namespace Client::WinStreak
