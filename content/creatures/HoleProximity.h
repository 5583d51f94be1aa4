#pragma once

#include "level/world/ElementComponent.h"

namespace Code::Client::Quarlow {

/// Tells a creature how near the hole is. Distances count from the hole's edge outwards.
class HoleProximity final : public ElementComponent {
public:
    float proximityDistance = 1.0f;

    /// Height counts: what sits high above the hole is far from it.
    bool IsWithinDistanceOfHole(float distance) const;
    /// As seen from above.
    bool IsWithinDistanceOfHole2D(float distance) const;
    bool IsInProximity2D() const { return IsWithinDistanceOfHole2D(proximityDistance); }
    bool IsInsideHole() const { return IsWithinDistanceOfHole2D(0.0f); }
    bool IsHoleInViewOfTransform(const Transform& origin, float fieldOfViewDegrees) const;
    /// -180..180 degrees; 0 is along z, 90 along x.
    float AngleToHole(Vector3 worldPos) const;

    /// The same test for a creature that has no such component.
    static bool IsWithinDistanceOfHole(
        KorvaneModules::Quarlow::ILevelPlayServices& level, Vector3 position, float distance);

    static void Describe(TypeDescription<HoleProximity>& type);
};

} // namespace Code::Client::Quarlow
