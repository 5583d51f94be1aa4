#pragma once

#include "meta/features/FeatureNames.h"
#include "meta/features/completionist/CompletionistConfig.h"
#include "presentation/screens/IViewControllerFactory.h"

namespace Client {

/// What the completionist's view needs of the rest of the game.
struct CompletionistViewCollaborators {
    Ref<ICompletionist> completionist;
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    Ref<Korvane::IUserSettings> userSettings;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    Ref<Quarlow::INextLevelProxyGetter> nextLevelProxyGetter;
};

/// One visit to the completionist, the first after an explanation: pays what is claimed, and chooses the level to
/// replay.
class CompletionistViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    explicit CompletionistViewController(CompletionistViewCollaborators collaborators);

    Fibers::Routine ShowUntilResolved() override;
    /// Afterwards: the next level is forced to be a replay, and the caller is to start it.
    bool ReplayLevel() const { return replayLevel; }

private:
    Fibers::Routine ShowInfo(bool isAskedFor);
    [[nodiscard]] bool TryClaim(const CompletionistEventReward& reward);

    const CompletionistViewCollaborators game;
    bool replayLevel = false;
};

} // namespace Client
