#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

/// The round rim of the hole and the wall of its shaft: a ring of boxes from the opening's edge outwards.
class HoleCircularBoxColliders final : public Component {
public:
    int segments = 64;
    float tubeDepth = 3.0f;
    /// Where the boxes end, in radii of the hole.
    float outerRadiusMultiplier = 5.0f;
    float boxWidthMultiplier = 1.0f;
    /// Of the rim. Low, so that things slip in instead of getting stuck across the opening.
    float friction = 0.1f;
    /// The boxes' parent, which is scaled with the hole.
    Handle<Transform> parentTransform;

    void Generate(float diameter);

    static void Describe(TypeDescription<HoleCircularBoxColliders>& type);
};

} // namespace KorvaneModules::Quarlow
