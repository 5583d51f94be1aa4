#pragma once

#include "level/session/ILevelSessionRunner.h"
#include "meta/levelflow/IInventoryIcons.h"
#include "meta/levelflow/LevelFlowNames.h"

namespace Client::ViewControllers {
class OwnedViewBase;
}

namespace Client::Quarlow {

class IPreGameBoostersView;

/// What the step before a level that costs a life needs of the rest of the game.
struct PreAttemptCollaborators {
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    Ref<ILevelPreGameBoosters> preGameBoosters;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    Ref<Icons::IInventoryIcons> inventoryIcons;
};

/// Makes sure that the player has a life, and lets them choose boosters on a view that the subclass brings. Made for
/// one session, which holds it while its routine runs.
class BoosterPreAttemptRunner : public KorvaneModules::LevelSessionRunner::IPreAttemptRunner {
public:
    using ILevelProxy = KorvaneModules::LevelAbstractions::ILevelProxy;
    using PreAttemptResult = KorvaneModules::LevelSessionRunner::PreAttemptResult;
    using Result = Fibers::EnumeratorResult<PreAttemptResult>;

    explicit BoosterPreAttemptRunner(const PreAttemptCollaborators& collaborators);

    Fibers::Routine Run(Ref<ILevelProxy> levelProxy,
        Ref<KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess> levelSessionDataAccess,
        Ref<Result> result) final;

protected:
    /// A view that lies in the frame of the routine that waits for `AskForDecision`.
    struct PreGameView {
        ViewControllers::OwnedViewBase& owner;
        IPreGameBoostersView& boosters;
        Event<>& playClicked;
        Event<>& backClicked;
    };

    virtual Fibers::Routine ShowPreGameView(Ref<ILevelProxy> levelProxy, Ref<Result> result) = 0;
    /// Offers the boosters, shows the view until play or back is pressed and no purchase runs, and hides it.
    Fibers::Routine AskForDecision(PreGameView view, Ref<ILevelProxy> levelProxy, Ref<Result> result);

    const PreAttemptCollaborators game;

private:
    /// The view follows the press of the play button, and not an offer of lives.
    bool isAskedFor = true;
};

} // namespace Client::Quarlow
