#pragma once

#include "foundation/EngineNames.h"
#include "presentation/tutorials/ITutorialStepLogic.h"

#include <optional>
#include <string>

namespace Korvane {
class IUserSettings;
}
namespace KorvaneModules {
namespace InventoryItems {
class IInventory;
}
namespace Quarlow {
class ILevelPlayServices;
}
} // namespace KorvaneModules

// The six kinds of step. They run on a fiber of the level's services, which therefore outlive them; the view may not.
namespace Client {

namespace Quarlow {
class MainLevelsGameView;
}

class MessageBoxTutorial_Bomb;
class MessageBoxTutorial_Booster;
class MessageBoxTutorial_CollectGoal;
class MessageBoxTutorial_LevelUp;
class TextMessageBox;

/// Until the goal `IdToCollect` is completed.
class TutorialStep_CollectGoal final : public ITutorialStepLogic {
public:
    TutorialStep_CollectGoal(
        Handle<Quarlow::MainLevelsGameView> view, KorvaneModules::Quarlow::ILevelPlayServices& services);
    Fibers::Routine Run(KorvaneModules::Quarlow::TutorialStepData stepData) override;

private:
    const Handle<Quarlow::MainLevelsGameView> view;
    KorvaneModules::Quarlow::ILevelPlayServices& services;
    const Handle<MessageBoxTutorial_CollectGoal> box;
};

/// Until the hole changes its size. Shows the goal `IdToCollect` as what to grow for.
class TutorialStep_LevelUp final : public ITutorialStepLogic {
public:
    TutorialStep_LevelUp(
        Handle<Quarlow::MainLevelsGameView> view, KorvaneModules::Quarlow::ILevelPlayServices& services);
    Fibers::Routine Run(KorvaneModules::Quarlow::TutorialStepData stepData) override;

private:
    const Handle<Quarlow::MainLevelsGameView> view;
    KorvaneModules::Quarlow::ILevelPlayServices& services;
    const Handle<MessageBoxTutorial_LevelUp> box;
};

/// Holds clock and input until the player starts the booster `payload`, which costs nothing, or can't start it any
/// more. The first such step of a booster also gives some of it, for good.
class TutorialStep_Booster final : public ITutorialStepLogic {
public:
    TutorialStep_Booster(Handle<Quarlow::MainLevelsGameView> view,
        KorvaneModules::Quarlow::ILevelPlayServices& services,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<Korvane::IUserSettings> userSettings);
    Fibers::Routine Run(KorvaneModules::Quarlow::TutorialStepData stepData) override;

private:
    /// Why a tap couldn't start it, which would hold the player for ever.
    std::optional<std::string> FindObstacle(const std::string& boosterId) const;
    void Give(const std::string& boosterId);
    void Release();

    const Handle<Quarlow::MainLevelsGameView> view;
    KorvaneModules::Quarlow::ILevelPlayServices& services;
    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    const Ref<Korvane::IUserSettings> userSettings;
    const Handle<MessageBoxTutorial_Booster> box;
    bool hasBoosterStarted = false;
    Subscription boosterStarted;
};

/// Shows its message for a while, whatever the player does.
class TimedTutorialStep : public ITutorialStepLogic {
public:
    static constexpr float DURATION = 3.0f; // seconds

    Fibers::Routine Run(KorvaneModules::Quarlow::TutorialStepData stepData) final;

protected:
    explicit TimedTutorialStep(Handle<TextMessageBox> box);

private:
    const Handle<TextMessageBox> box;
};

class TutorialStep_TimedMessage final : public TimedTutorialStep {
public:
    TutorialStep_TimedMessage();
};

/// Its box points at the goals.
class TutorialStep_GoalHighlight final : public TimedTutorialStep {
public:
    TutorialStep_GoalHighlight();
};

/// No steering and no boosters until the player has confirmed its message.
class TutorialStep_Bomb final : public ITutorialStepLogic {
public:
    explicit TutorialStep_Bomb(Handle<Quarlow::MainLevelsGameView> view);
    Fibers::Routine Run(KorvaneModules::Quarlow::TutorialStepData stepData) override;

private:
    const Handle<Quarlow::MainLevelsGameView> view;
    const Handle<MessageBoxTutorial_Bomb> box;
};

} // namespace Client
