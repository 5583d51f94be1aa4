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
    // Single precision doesn't hold every amount, but the last one shown has to be the true one.
    const float between = Engine::Lerp(static_cast<float>(startValue), static_cast<float>(endValue), lerpValue);
    widget->SetAmount(lerpValue >= 1.0f ? endValue : Engine::RoundToInt(between));
}

void TweenTarget::Describe(TypeDescription<TweenTarget>& type)
{
    type.Is<Component>().Stored<&TweenTarget::widget>("widget");
}

} // namespace Client
