#pragma once

#include "engine/animation/Track.h"
#include "engine/math/Curve.h"

namespace Engine {

/// Moves, turns and scales an object away from its authored placement. What has no curve is left to others.
class TransformTrack final : public Track {
public:
    // Added to the position in the parent; on a canvas to the anchored one.
    Curve x;
    Curve y;
    Curve z;
    // Degrees about the object's own axes.
    Curve turnX;
    Curve turnY;
    Curve turnZ;
    // Factors; that of an axis comes on top of the common one.
    Curve scale;
    Curve scaleX;
    Curve scaleY;
    Curve scaleZ;

    float Length() const override;
    std::unique_ptr<BoundTrack> Bind(SceneObject& object) override;

    static void Describe(TypeDescription<TransformTrack>& type);
};

} // namespace Engine
