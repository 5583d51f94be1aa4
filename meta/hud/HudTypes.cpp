#include "meta/hud/HudTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/hud/InGameBoosterButton.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/hud/MainLevelInput.h"
#include "meta/hud/MainLevelsGameView.h"
#include "meta/hud/PreGameBoosterToggle.h"
#include "meta/hud/ViewBooster.h"
#include "meta/hud/internal/BoosterButtonFace.h"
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
    module.Add<VisualTimer::BarSprite, VisualTimer, TimeBoosterCollectionAnimator>();
    module.Add<Boosters::InGameBoosterButton, Boosters::ViewBooster, DirectionBoosterArrowDisplayer>();
    module.Add<BoosterButtonFace, PreGameBoosterToggle>();
    module.Add<ViewPivotAnimator, MainLevelInput, MainLevelsGameView, InventoryShopWidget>();
}

} // namespace Client::Quarlow
