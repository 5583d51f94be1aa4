/*
 * Gives moving parts of the HUD their timing, their path and their pool. OverTime is the base: it
 * turns frame times into a part of 0 to 1 for a callback, and DrainBar runs on it.
 */
#include "meta/hud/internal/HudAnimation.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "assets/objects/PersistentPooledObject.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/ui/Image.h"
#include "runtime/tools/Bezier.h"

namespace Client::Quarlow {

namespace {

constexpr int SessionsKeptUnused = 1;

} // namespace

Fibers::Routine OverTime(float seconds, std::function<void(float)> show)
{
    // With 1 second and frames of 0.4 s, `show` gets 0.4, 0.8 and 1. At 0 seconds the loop is
    // skipped, so nothing is divided by 0 and `show` is not called.
    for (float elapsed = 0.0f; elapsed < seconds;) {
        elapsed += Engine::Clock::FrameTime();
        show(Engine::Clamp01(elapsed / seconds));
        co_yield Fibers::NextFrame;
    }
}

Fibers::Routine DrainBar(Handle<Image> bar, float seconds)
{
    const auto show = [bar](float gone) {
        // Asked at each call, as the bar may go while the routine waits.
        if (bar)
            bar->SetFillAmount(1.0f - gone);
    };
    co_yield OverTime(seconds, show);
    // Empties the bar even when the time is 0 and OverTime has shown nothing.
    show(1.0f);
}

Vector3 PointOnBow(Vector3 start, Vector3 target, float way)
{
    // From (0, 0, 0) to (10, 20, 0) the corner is (10, 0, 0). At equal heights it falls on the
    // target itself.
    const Vector3 corner = {target.x, start.y, target.z};
    return KorvaneModules::RuntimeTools::Bezier::BezierInterpolation(start, corner, target, way);
}

Ref<IPersistentObjectPool> GetAnimationPool(IPersistentObjectPoolsCache& pools, const std::string& id)
{
    using KorvaneModules::PersistentObjectPooling::PersistentPooledObjectFactory;
    return pools.GetOrCreate(id, MakeRef<PersistentPooledObjectFactory>(SessionsKeptUnused));
}

} // namespace Client::Quarlow
