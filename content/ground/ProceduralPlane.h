#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Editing.h"

/// A flat mesh of many small squares round its object, for a shader to shape. The sizes are rounded up to whole
/// segments.
class ProceduralPlane final : public Engine::Component, public Engine::IFollowsEdits {
public:
    float segmentSize = 1.0f;
    float totalWidth = 5.0f; // along x
    float totalHeight = 5.0f; // along z

    /// Gives its drawer a new mesh. Does nothing unless all three sizes are above 0.
    void GeneratePlane();

    void FieldChanged() override { GeneratePlane(); }

    static void Describe(Engine::TypeDescription<ProceduralPlane>& type);
};
