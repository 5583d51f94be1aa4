/*
 * Enters the types of the level flow into the engine's type module, from views and icon tables to
 * the configuration and saved state of the level loop.
 */
#include "meta/MetaTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/levelflow/ClientViewControllersSystem.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/levelflow/InventoryIcons.h"
#include "meta/levelflow/MainLevelCompletedView.h"
#include "meta/levelflow/SettingsButton.h"
#include "meta/levelflow/internal/LevelPausedView.h"
#include "meta/levelflow/internal/LevelTransitionView.h"
#include "meta/levelflow/internal/LivesView.h"
#include "meta/levelflow/internal/MainContinueView.h"
#include "meta/levelflow/internal/MainLevelFailedView.h"
#include "meta/levelflow/internal/MissingCoinsNote.h"
#include "meta/levelflow/internal/RefillBoostersView.h"
#include "meta/levelflow/internal/SettingsView.h"

namespace Client::ViewControllers {

void RegisterLevelFlowTypes(Engine::TypeModule& module)
{
    // The nested entry type stands before the table that stores it, and the lists below likewise
    // name nested types before their owners.
    module.Add<Icons::InventoryIcons::InventoryIcon, Icons::InventoryIcons, MissingCoinsNote>();
    // The enum's value names come from the free Describe function, since an enum can't carry a
    // static one as the classes do.
    module.Add<AskForContinueReason, MainContinueView::ContinueReasonPivot, MainContinueView>();
    module.Add<RefillBoostersView::BoosterDescription, RefillBoostersView, LivesView>();
    module.Add<MainLevelCompletedView, MainLevelFailedView, LevelPausedView, LevelTransitionView>();
    module.Add<SettingsView, SettingsButton, SettingsButtonController, ClientViewControllersSystem>();
    // The reward precedes the configuration, whose LoopRewards holds a list of them.
    module.Add<EOC::EndOfContentLoopReward, EOC::EndOfContentLoopConfig, EOC::EndOfContentLoopPersistence,
        EOC::EndOfContentLoopSystemComposer>();
}

} // namespace Client::ViewControllers
