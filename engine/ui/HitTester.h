#pragma once

#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {

class Graphic;

/// Lets the graphics of its canvas be touched. A canvas without an enabled one takes no touches; a nested one needs
/// its own.
class HitTester final : public Component {
public:
    static void Describe(TypeDescription<HitTester>& type);

    /// All touch targets under a point of the screen, front first, through all canvases.
    static std::vector<Handle<Graphic>> UnderPoint(Vector2 screenPoint);
};

} // namespace Engine
