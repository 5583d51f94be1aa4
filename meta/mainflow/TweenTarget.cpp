/*
 * Turns a progress into a whole amount on a widget; until both ends are set, they are 0.
 */
#include "meta/mainflow/TweenTarget.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "meta/hud/InventoryShopWidget.h"

namespace Client {

void TweenTarget::SetStartAndEndValues(int32_t start, int32_t end)
{
    startValue = start;
    endValue = end;
    widget->SetAmount(start);
}

void TweenTarget::SetLerpValue(float lerpValue)
{
    // Single precision doesn't hold every amount.
    const double distance = static_cast<double>(endValue) - startValue;
    // From 100 to 200, 0.256 shows 126. The clamp keeps a curve that overshoots from counting past
    // either end.
    widget->SetAmount(Engine::RoundToInt(startValue + Engine::Clamp01(lerpValue) * distance));
}

void TweenTarget::Describe(TypeDescription<TweenTarget>& type)
{
    type.Is<Component>().Stored<&TweenTarget::widget>("widget");
}

} // namespace Client
