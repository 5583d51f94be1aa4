/*
 * Adds the win streak's described types to a module, grouped as configuration, state with
 * composer, and scene components.
 */
#include "meta/MetaTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/features/winstreak/WinStreakLevelStartViewController.h"
#include "meta/features/winstreak/WinStreakPersistableState.h"
#include "meta/features/winstreak/WinStreakSystem.h"
#include "meta/features/winstreak/WinStreakWidget.h"
#include "meta/features/winstreak/internal/WinStreakLevelConsequence.h"

namespace Client::WinStreak {

// A new type with a `Describe` of its own has to be listed here as well.
void RegisterWinStreakTypes(Engine::TypeModule& module)
{
    module.Add<AllowedWinStreakItems, WinStreakItemAmount, TierRewards, WinStreakConfig>();
    module.Add<WinStreakPersistableState, WinStreakSystem>();
    module.Add<WinStreakWidget, WinStreakConsequenceUI, WinStreakLevelStartView>();
}

} // namespace Client::WinStreak
