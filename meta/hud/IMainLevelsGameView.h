#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>

namespace Engine {
class Camera;
}

namespace KorvaneModules {
namespace InventoryItems {
class IInventory;
}
namespace PersistentObjectPooling {
class IPersistentObjectPoolsCache;
}
namespace Quarlow {
class IBoosters;
class ILevelPlayServices;
class ILevelTime;
} // namespace Quarlow
} // namespace KorvaneModules

namespace Client {
class CollectionHoleSizeIncreaser;
class ILevelPause;
namespace WinStreak {
class IWinStreak;
}
} // namespace Client

namespace Client::Quarlow {

class ILevelGoals;

/// Whether the player's hands reach the level.
class IInput {
public:
    virtual ~IInput() = default;

    /// Joystick, keys and buttons.
    virtual void AllowInput() = 0;
    virtual void BlockInput() = 0;
    /// Buttons go on working.
    virtual void BlockJoystickInput() = 0;
    virtual void AllowJoystickInput() = 0;

    /// Nothing works while something covers the level. What is allowed or blocked meanwhile counts from the moment on
    /// when nothing covers it any more. Prefer `LevelCover`, which can't forget to uncover it.
    virtual void Cover() = 0;
    virtual void Uncover() = 0;

    // Whether they work at the moment.
    virtual bool AreButtonsAllowed() const = 0;
    virtual bool IsJoystickInputAllowed() const = 0;
};

/// Lets collected goal items fly to their icon.
class IGoalCollectionAnimator {
public:
    virtual ~IGoalCollectionAnimator() = default;
    /// From the collection of an item until it has landed.
    virtual bool IsAnimating() const = 0;
};

/// What lies over a level while it is played. Made for one level; its owner destroys it, before the level's world.
class IMainLevelsGameView {
public:
    virtual ~IMainLevelsGameView() = default;

    /// With the id of an unlocked booster whose button was tapped.
    virtual Event<const std::string&>& BoosterButtonClicked() = 0;
    /// Draws the whole view; it belongs behind the level's cameras.
    virtual Handle<Engine::Camera> Camera() const = 0;
    virtual IInput& Input() = 0;
    virtual const IGoalCollectionAnimator& GetGoalCollectionAnimator() const = 0;

    /// Takes two steps; the goals' icons come with the second. What is pointed to belongs to the level.
    virtual Fibers::Routine Initialize(const ILevelGoals* goals, const KorvaneModules::Quarlow::ILevelTime* time,
        KorvaneModules::Quarlow::IBoosters* boosters, Ref<WinStreak::IWinStreak> winStreak,
        Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
        Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<ILevelPause> levelPause,
        CollectionHoleSizeIncreaser* collectionHoleSizeIncreaser) = 0;
    virtual Fibers::Routine AnimateIn() = 0;
    /// Ends in its first step.
    virtual Fibers::Routine AnimateOut() = 0;
    virtual void DestroyView() = 0;
};

class IMainLevelsPreGameView;

class IMainLevelViewsFactory {
public:
    virtual ~IMainLevelViewsFactory() = default;
    virtual Handle<IMainLevelsGameView> CreateGameViewInstance() = 0;
    virtual Handle<IMainLevelsPreGameView> CreatePreViewInstance() = 0;
};

} // namespace Client::Quarlow
