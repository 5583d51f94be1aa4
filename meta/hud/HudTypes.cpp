#include "meta/hud/HudTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/hud/MainLevelInput.h"
#include "meta/hud/MainLevelsGameView.h"
#include "meta/hud/PreGameBoosterToggle.h"
#include "meta/hud/internal/BoosterButtonFace.h"
#include "meta/hud/internal/CollectionScoreAnimator.h"
#include "meta/hud/internal/DirectionBoosterArrowDisplayer.h"
#include "meta/hud/internal/GoalCollectionAnimator.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "meta/hud/internal/GrowthBar.h"
#include "meta/hud/internal/InGameBoosterButton.h"
#include "meta/hud/internal/VisualTimer.h"

namespace Client::Quarlow {

void RegisterHudTypes(Engine::TypeModule& module)
{
    module.Add<GoalObjectUI, GoalCollectionAnimator, CollectionScoreAnimator, VisualTimer, GrowthBar>();
    module.Add<BoosterButtonFace, InGameBoosterButton, PreGameBoosterToggle, DirectionBoosterArrowDisplayer>();
    module.Add<ViewPivotAnimator, MainLevelInput, MainLevelsGameView, InventoryShopWidget>();
}

} // namespace Client::Quarlow
