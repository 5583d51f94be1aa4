#pragma once

#include "engine/math/Quaternion.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

/// On the template of an element that isn't known at a glance in the usual pose of goal icons.
class HoleObjectRotationForGoalIcon final : public Component {
public:
    /// For an eye that looks along z.
    Engine::Quaternion rotation;

    Engine::Quaternion Rotation() const { return rotation; }

    static void Describe(TypeDescription<HoleObjectRotationForGoalIcon>& type);
};

} // namespace KorvaneModules::Quarlow
