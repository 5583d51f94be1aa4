#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IView.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client {
class ILevelConsequence;
class ILevelConsequencesRegistry;
} // namespace Client

namespace Client::ViewControllers {

enum class AskForContinueReason {
    OutOfTime = 0,
    KilledByObject = 1,
    /// Killed with too little time left to go on with.
    KilledShortOfTime = 2
};
enum class ContinueViewResult { Undefined = 0, Continue = 1, Exit = 2 };

void Describe(TypeDescription<AskForContinueReason>& type);

struct ContinueResult {
    /// The player has paid.
    bool ShouldContinue = false;
    /// Seconds for the level's clock.
    int AddedTime = 0;
};

class IContinueView : public virtual KorvaneModules::ViewFramework::IView {
public:
    virtual Event<>& ContinueClicked() = 0;
    virtual Event<>& ExitClicked() = 0;
    virtual void InitializeView(int cost, AskForContinueReason reason) = 0;
    /// Shows a loss in place of the reason, beside those shown before. The object is the view's from now on.
    virtual void SetConsequence(SceneObject& visual) = 0;
};

/// Offers, for coins, to go on with a level that would be lost. Whoever stands to lose more than the level is shown
/// that once before giving up.
class ContinueViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    static constexpr int COIN_COST = 900;
    /// What it brings where time is short.
    static constexpr int AddedSeconds = 60;

    ContinueViewController(Ref<IInventory> inventory, Ref<IViewPresenter> viewPresenter,
        Ref<IViewControllerFactory> viewControllerFactory, Ref<IViewsInstanceFactory> viewsInstanceFactory,
        const ILevelConsequencesRegistry& levelConsequencesRegistry);

    /// Before it is shown.
    void Initialize(AskForContinueReason reason, Ref<KorvaneModules::Quarlow::ILevelPlayServices> services);
    Fibers::Routine ShowUntilResolved() override;
    ContinueResult GetResult() const { return continueResult; }
    void SetExitResult() { continueResult = {}; }

private:
    void OnExitClicked(IContinueView& view);
    /// False when there is nothing to lose, or the player has seen it.
    bool TryShowNextConsequence(IContinueView& view);

    const Ref<IInventory> inventory;
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewControllerFactory> viewControllerFactory;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const std::vector<Ref<ILevelConsequence>> levelConsequences;
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices;
    ContinueResult continueResult;
    AskForContinueReason reasonToAskForContinue = AskForContinueReason::OutOfTime;
    ContinueViewResult viewResult = ContinueViewResult::Undefined;
    bool hasShownConsequences = false;
};

} // namespace Client::ViewControllers
