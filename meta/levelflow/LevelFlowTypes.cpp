#include "meta/levelflow/LevelFlowTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/levelflow/ClientViewControllersSystem.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/levelflow/InventoryIcons.h"
#include "meta/levelflow/internal/BoosterOffer.h"
#include "meta/levelflow/internal/CoinOffer.h"
#include "meta/levelflow/internal/ContinueOffer.h"
#include "meta/levelflow/internal/LevelCelebration.h"
#include "meta/levelflow/internal/LevelTransitionView.h"
#include "meta/levelflow/internal/LivesOffer.h"
#include "meta/levelflow/internal/PauseMenu.h"
#include "meta/levelflow/internal/RetryOffer.h"

namespace Client::ViewControllers {

void RegisterLevelFlowTypes(Engine::TypeModule& module)
{
    module.Add<Icons::InventoryIcons::InventoryIcon, Icons::InventoryIcons, CoinOffer>();
    module.Add<AskForContinueReason, MainContinueView::ContinueReasonPivot, MainContinueView>();
    module.Add<RefillBoostersView::BoosterDescription, RefillBoostersView, LivesView>();
    module.Add<MainLevelCompletedView, MainLevelFailedView, LevelPausedView, LevelTransitionView>();
    module.Add<ClientViewControllersSystem>();
    module.Add<EOC::EndOfContentLoopConfig, EOC::EndOfContentLoopPersistence, EOC::EndOfContentLoopSystemComposer>();
}

} // namespace Client::ViewControllers
