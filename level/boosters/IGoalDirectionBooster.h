#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Quarlow {

/// What the HUD knows of the booster that points at goals.
class IGoalDirectionBooster {
public:
    virtual ~IGoalDirectionBooster() = default;

    /// Seconds.
    virtual float Duration() const = 0;
    virtual bool HasObjectFocus() const = 0;
    /// What to point at. Kept up to date once a frame while the booster runs, and left as it is afterwards.
    virtual const std::vector<Handle<SceneObject>>& FocusObjects() const = 0;
};

} // namespace Client::Quarlow
