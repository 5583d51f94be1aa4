#pragma once

#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace Engine {
class TimelinePlayer;
}

namespace Client {

class TweenTarget;

/// On the root of the main view: the coins of a won level fly to their counter.
class RewardAnimator final : public Component {
public:
    /// Its timeline drives the target, and doesn't loop.
    Handle<Engine::TimelinePlayer> playableDirector;
    Handle<TweenTarget> tweenTarget;

    /// Counts on from what the counter shows when the routine begins.
    Fibers::Routine PlayCoinRewardAnimation(int amount) const;

    static void Describe(TypeDescription<RewardAnimator>& type);
};

} // namespace Client
