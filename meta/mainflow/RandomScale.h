#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client {

/// Varies the size of a decoration. The factors multiply its present scale at each enabling, so it belongs only on
/// objects that are enabled once.
class RandomScale final : public Component {
public:
    Vector3 minScale = Vector3::One;
    Vector3 maxScale = Vector3::One;

    void Enabled() override;

    static void Describe(TypeDescription<RandomScale>& type);
};

} // namespace Client
