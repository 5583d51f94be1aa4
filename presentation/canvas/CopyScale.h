#pragma once

#include "engine/scene/Transform.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::CanvasUtils {

/// Gives its object the local scale of another one, in every frame.
class CopyScale final : public Component {
public:
    Handle<Transform> transform;

    void Update() override;

    static void Describe(TypeDescription<CopyScale>& type);
};

} // namespace KorvaneModules::CanvasUtils
