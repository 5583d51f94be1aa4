#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client::UI {

/// Lays its rectangle over the part of the screen that is free of notches, on screens of any shape. Directly below a
/// canvas, anchored in the middle.
class SafeArea final : public Component {
public:
    /// The room that its content needs, in its own units. The content is shown as large as that allows.
    Vector2 smallestSize = {1284.0f, 2300.0f};

    /// Right at once; by itself it follows the screen once a frame.
    void Fit();

    void Enabled() override { Fit(); }
    void LateUpdate() override { Fit(); }

    static void Describe(TypeDescription<SafeArea>& type);
};

} // namespace Client::UI
