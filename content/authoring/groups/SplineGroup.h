#pragma once

#include "content/authoring/groups/BaseGroupWithVariation.h"
#include "content/authoring/groups/SplineBuilder.h"

void Describe(Engine::TypeDescription<SplineBuilder::SplineSample>& type);

namespace LevelEditing {

/// Items along a curve, going round the ids.
class SplineGroup final : public BaseGroupWithVariation {
public:
    /// In the group's own space.
    std::vector<Vector3> controlPoints;
    /// From one item to the next, along the curve.
    float interval = 1.0f;
    /// The width of the largest item is written to `interval`.
    bool autoInterval = false;
    /// Of the last generation.
    std::vector<SplineBuilder::SplineSample> sampledPoints;

    static SplineGroup& CreateInScene(ElementId id, Vector3 position);

    Placements GetPlacementsBeforeVariation(Quaternion baseRotation) override;
    /// The first of those with the longest diagonal.
    Box CalculateLargestBounds(Quaternion baseRotation) const;
    void SetInterval(float newInterval, bool useAutoInterval);

    static void Describe(TypeDescription<SplineGroup>& type);

private:
    float LargestWidth(Quaternion baseRotation) const;
};

} // namespace LevelEditing
