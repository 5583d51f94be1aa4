/*
 * Declares the composer that builds the win streak from the game's services and holds the results.
 * Its constructor does all the work; afterwards the members are ready to be handed out through the
 * type description.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "meta/features/FeatureNames.h"
#include "meta/features/winstreak/IWinStreak.h"
#include "meta/features/winstreak/IWinStreakLevelAttemptRunner.h"

namespace Client::WinStreak {

// A forward declaration is enough for the `Ref` below and keeps the widget's header out of this
// one.
class WinStreakWidgetHandler;

class WinStreakSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    WinStreakSystem(const Ref<Korvane::IUserSettings>& userSettings,
        const Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter>& configurationRepositoryGetter,
        const Ref<KorvaneModules::InventoryItems::IInventory>& inventory,
        const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter,
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<ILevelConsequencesRegistry>& levelConsequencesRegistry,
        const Ref<KorvaneModules::ViewControllers::IViewControllersProviderRegistry>& registry,
        const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter);

    // These four are set in the constructor's body and given to other systems by `Describe`.
    Ref<IWinStreakAvailability> winStreakAvailability;
    Ref<IWinStreak> winStreak;
    Ref<IWinStreakRefill> winStreakRefill;
    Ref<IWinStreakLevelAttemptRunner> winStreakLevelAttemptRunner;

    static void Describe(TypeDescription<WinStreakSystem>& type);

private:
    // Not given out; the reference is held so that the handler lives as long as the system.
    Ref<WinStreakWidgetHandler> widgetHandler;
};

} // namespace Client::WinStreak
