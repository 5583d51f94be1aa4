#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client::UI {

/// Shows its content as large as the room between its anchors allows, so that one layout serves narrow phones and
/// tablets alike. It still covers all of that room.
class ScaleToFit final : public Component {
public:
    /// The room that its content needs, in its own units.
    Vector2 smallestSize = {1284.0f, 2300.0f};

    /// Right at once; by itself it follows the screen once a frame.
    void Fit();

    void Enabled() override { Fit(); }
    void LateUpdate() override { Fit(); }

    static void Describe(TypeDescription<ScaleToFit>& type);
};

} // namespace Client::UI
