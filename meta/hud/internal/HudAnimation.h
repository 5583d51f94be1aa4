#pragma once

#include "fibers/Routine.h"
#include "meta/hud/internal/HudNames.h"

#include <functional>
#include <string>

// What the moving pieces of the HUD have in common.

namespace Client::Quarlow {

/// Calls `show` once a frame with the part of the time that will have gone when the frame is seen, at last with 1,
/// and ends a frame later.
Fibers::Routine OverTime(float seconds, std::function<void(float)> show);

/// Shows the part of the time that is left; empty at the end.
Fibers::Routine DrainBar(Handle<Image> bar, float seconds);

/// A point of the bow that leaves `start` sideways and meets `target` from straight below or above. `way` is 0..1.
Vector3 PointOnBow(Vector3 start, Vector3 target, float way);

/// For copies that are seen for a moment, again and again.
Ref<IPersistentObjectPool> GetAnimationPool(IPersistentObjectPoolsCache& pools, const std::string& id);

} // namespace Client::Quarlow
