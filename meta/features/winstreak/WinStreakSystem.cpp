/*
 * Builds the win streak's objects and connects them to the rest of the game. One configuration
 * getter feeds the rules and the refill, and one `WinStreak` is shared by the refill, the attempt
 * runner, the widget handler and the level consequence, so they all work on the same tier.
 * Construction runs from the rules to the streak and then to its users. The type description names
 * what the composer needs and what it gives to others.
 */
#include "meta/features/winstreak/WinStreakSystem.h"

#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "level/progression/LevelProgression.h"
#include "meta/features/winstreak/WinStreakLevelStartViewController.h"
#include "meta/features/winstreak/WinStreakWidgetHandler.h"
#include "meta/features/winstreak/internal/WinStreak.h"
#include "meta/features/winstreak/internal/WinStreakLevelAttemptRunner.h"
#include "meta/features/winstreak/internal/WinStreakLevelConsequence.h"
#include "meta/features/winstreak/internal/WinStreakRefill.h"
#include "meta/features/winstreak/internal/WinStreakRules.h"
#include "presentation/screens/ViewControllerProvider.h"

namespace Client::WinStreak {

using Korvane::IUserSettings;
using KorvaneModules::Configuration::IConfigurationRepositoryGetter;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::PuzzleGames::Configuration::ConfigGetter;
using KorvaneModules::Quarlow::ILevelProgressionGetter;
using KorvaneModules::ViewControllers::IViewControllersProviderRegistry;
using KorvaneModules::ViewControllers::Provide;
using KorvaneModules::ViewPresentation::IViewPresenter;

WinStreakSystem::WinStreakSystem(const Ref<IUserSettings>& userSettings,
    const Ref<IConfigurationRepositoryGetter>& configurationRepositoryGetter, const Ref<IInventory>& inventory,
    const Ref<ILevelProgressionGetter>& levelProgressionGetter, const Ref<ILevelSessionEvents>& levelSessionEvents,
    const Ref<ILevelConsequencesRegistry>& levelConsequencesRegistry,
    const Ref<IViewControllersProviderRegistry>& registry, const Ref<IViewPresenter>& viewPresenter)
{
    const Ref<IWinStreakConfigGetter> config = MakeRef<ConfigGetter<WinStreakConfig>>(configurationRepositoryGetter);
    // The factory captures the presenter by value because it can be called long after this
    // constructor has returned.
    Provide<WinStreakLevelStartViewController>(
        *registry, [viewPresenter] { return MakeRef<WinStreakLevelStartViewController>(viewPresenter); });
    // Must come before the streak, which takes it as an argument; built later, it would be passed
    // on as null.
    winStreakAvailability = MakeRef<WinStreakAvailability>(config, levelProgressionGetter);
    // Being switched on and having reached the unlocking level are separate objects here, because
    // others ask about the level alone.
    winStreak = MakeRef<WinStreak>(
        MakeRef<WinStreakEnabled>(config), userSettings, MakeRef<WinStreakTierRewards>(config), winStreakAvailability);
    winStreakRefill = MakeRef<WinStreakRefill>(winStreak, inventory, config);
    winStreakLevelAttemptRunner = MakeRef<WinStreakLevelAttemptRunner>(winStreak, levelSessionEvents);
    // Gets the availability besides the streak, as the streak's own answer also depends on the
    // switch.
    widgetHandler = MakeRef<WinStreakWidgetHandler>(winStreak, winStreakAvailability);
    // The consequence isn't kept in a member; this class reaches it only through the registration.
    levelConsequencesRegistry->Register(MakeRef<WinStreakLevelConsequence>(winStreak));
}

// The types in `Built`, the names after them and the constructor's parameters stand in the same
// order. A new collaborator has to be added at the same place in all three.
void WinStreakSystem::Describe(TypeDescription<WinStreakSystem>& type)
{
    type.Is<ISystemComposer>()
        .Built<IUserSettings, IConfigurationRepositoryGetter, IInventory, ILevelProgressionGetter, ILevelSessionEvents,
            ILevelConsequencesRegistry, IViewControllersProviderRegistry, IViewPresenter>("userSettings",
            "configurationRepositoryGetter", "inventory", "levelProgressionGetter", "levelSessionEvents",
            "levelConsequencesRegistry", "registry", "viewPresenter")
        .Gives<&WinStreakSystem::winStreakAvailability>("winStreakAvailability")
        .Gives<&WinStreakSystem::winStreak>("winStreak")
        .Gives<&WinStreakSystem::winStreakRefill>("winStreakRefill")
        .Gives<&WinStreakSystem::winStreakLevelAttemptRunner>("winStreakLevelAttemptRunner");
}

} // namespace Client::WinStreak
