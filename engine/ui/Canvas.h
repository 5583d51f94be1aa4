#pragma once

#include "engine/core/Handle.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {

class Camera;
class Graphic;

/// Carries the graphics below it and is drawn through one camera, whose view it fills. Without a live and enabled
/// camera nothing is drawn and nothing can be touched. Its height is `referenceSize.y` and its width what the screen's
/// shape asks, as long as `matchHeight` is 1.
class Canvas final : public Component {
public:
    Handle<Camera> camera;
    float planeDistance = 0.0f;
    Vector2 referenceSize = {1284.0f, 2778.0f};
    /// 1: as high as the reference, 0: as wide, between: mixed.
    float matchHeight = 1.0f;

    /// In its own units, for the present screen.
    Vector2 Size() const;
    /// Pixels of the screen for one unit.
    float PixelsPerUnit() const;

    /// Enabled, and its camera too.
    bool IsSeen() const;
    /// What it shows at this moment, in the order of drawing: parents before children, siblings in child order.
    std::vector<Graphic*> Graphics() const;
    /// Those that a camera draws, in this order. The first one's height is what an orthographic camera without a size
    /// of its own sees.
    static std::vector<Canvas*> DrawnThrough(const Camera& camera);

    /// Where it lies in the world.
    struct View {
        Vector2 size;
        bool isSeen = false; // without a camera only the size is known
        Vector3 center;
        Quaternion rotation;
        float scale = 1.0f;
    };
    View FilledView() const;

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Canvas>& type);
};

} // namespace Engine
