#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

/// The rim and the shaft of a hole as one mesh, for the drawer and the collider beside it. The game's hole uses
/// `HoleCircularBoxColliders` instead.
class MeshWithHole final : public Component {
public:
    int segments = 64;
    float tubeDepth = 3.0f;
    // In radii of the opening: where the rim ends, and how wide the shaft is at its bottom.
    float outerRadiusMultiplier = 5.0f;
    float tubeRadiusMultiplier = 2.0f;

    void Generate(float diameter);

    static void Describe(TypeDescription<MeshWithHole>& type);
};

} // namespace KorvaneModules::Quarlow
