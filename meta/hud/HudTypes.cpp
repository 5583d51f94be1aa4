/*
 * Adds the component types of the HUD and the views before a level to the module that it is given.
 * It keeps no state and creates no components; it is the one list in which these types are named.
 * The headers are included because the calls name the classes themselves.
 */
#include "meta/MetaTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/hud/BonusLevelsPreGameView.h"
#include "meta/hud/InGameBoosterButton.h"
#include "meta/hud/InventoryLifeWidget.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/hud/InventoryWidget.h"
#include "meta/hud/InventoryWidgetsSystem.h"
#include "meta/hud/MainLevelInput.h"
#include "meta/hud/MainLevelsGameView.h"
#include "meta/hud/MainLevelsPreGameView.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "meta/hud/ViewBooster.h"
#include "meta/hud/internal/CollectionEventLevelCollectionAnimator.h"
#include "meta/hud/internal/CollectionEventLevelCollectionPanel.h"
#include "meta/hud/internal/CollectionScore.h"
#include "meta/hud/internal/CollectionScoreAnimator.h"
#include "meta/hud/internal/DirectionBoosterArrowDisplayer.h"
#include "meta/hud/internal/GoalCollectionAnimator.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "meta/hud/internal/GrowthBar.h"
#include "meta/hud/internal/TimeBoosterCollectionAnimator.h"
#include "meta/hud/internal/VisualTimer.h"

namespace Client::Quarlow {

void RegisterHudTypes(Engine::TypeModule& module)
{
    module.Add<GoalObjectUI, GoalCollectionAnimator, CollectionScore, CollectionScoreAnimator, GrowthBar>();
    // The nested BarSprite is a type of its own and needs its own entry beside VisualTimer.
    module.Add<VisualTimer::BarSprite, VisualTimer, TimeBoosterCollectionAnimator>();
    module.Add<Boosters::InGameBoosterButton, Boosters::ViewBooster, DirectionBoosterArrowDisplayer>();
    // The entry type is spelled "CollectionEven", without the t of its neighbours, so a search for
    // "CollectionEvent" misses it.
    module.Add<CollectionEvenLevelCollectionPanelEntry, CollectionEventLevelCollectionPanel,
        CollectionEventLevelCollectionAnimator>();
    // ViewPivotAnimator has no header of its own in the list above; it comes in through one of the
    // others.
    module.Add<ViewPivotAnimator, MainLevelInput, MainLevelsGameView>();

    // From here on come the views and buttons shown before a level, and then the inventory
    // widgets.
    module.Add<PreGameBoosterButton, MainLevelsPreGameView, BonusLevelsPreGameView>();
    module.Add<InventoryWidget, InventoryLifeWidget, InventoryShopWidget, InventoryWidgetsSystem>();
}

} // namespace Client::Quarlow
