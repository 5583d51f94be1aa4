/*
 * Counts the coin counter up along a timeline and waits until that has played to its end. The
 * target is given its range before the player starts, and the wait also ends if the player goes
 * away meanwhile.
 */
#include "meta/mainflow/RewardAnimator.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/types/TypeDescription.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/TweenTarget.h"

#include <algorithm>
#include <limits>

namespace Client {

namespace {

Fibers::Routine CountUp(Handle<Engine::TimelinePlayer> player, Handle<TweenTarget> target, int amount)
{
    if (!player)
        co_return;
    const int32_t start = target->Widget()->AmountDisplayed();
    // Added in 64 bits and capped, as the sum may exceed int32_t: 2147483600 plus 100 ends at
    // 2147483647.
    const int64_t end = std::min<int64_t>(int64_t(start) + amount, std::numeric_limits<int32_t>::max());
    target->SetStartAndEndValues(start, static_cast<int32_t>(end));
    player->PlayFromStart();
    while (player && player->Time() < player->Duration())
        co_yield Fibers::NextFrame;
}

} // namespace

Fibers::Routine RewardAnimator::PlayCoinRewardAnimation(int amount) const
{
    return CountUp(playableDirector, tweenTarget, amount);
}

void RewardAnimator::Describe(TypeDescription<RewardAnimator>& type)
{
    type.Is<Component>()
        .Stored<&RewardAnimator::playableDirector>("playableDirector")
        .Stored<&RewardAnimator::tweenTarget>("tweenTarget");
}

} // namespace Client
