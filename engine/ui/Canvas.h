#pragma once

#include "engine/core/Handle.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector2.h"
#include "engine/resources/ContentCheck.h"
#include "engine/scene/Component.h"

#include <string>
#include <utility>
#include <vector>

namespace Engine {

class Camera;
class Graphic;

/// Carries the graphics below it and is drawn through one camera, whose view it fills. Without a live and enabled
/// camera nothing is drawn and nothing can be touched; one below the canvas doesn't count, as each would follow the
/// other. Its height is `referenceSize.y` and its width what the screen's shape asks, as long as `matchHeight` is 1.
/// One that lies below another is nested: it has the camera and size of the outermost, and only sorts or hides its
/// part.
class Canvas final : public Component, public IChecksItself {
public:
    Handle<Camera> camera;
    float planeDistance = 0.0f;
    Vector2 referenceSize = {1284.0f, 2778.0f};
    /// 1: as high as the reference, 0: as wide, between: mixed.
    float matchHeight = 1.0f;

    /// For a nested one: it goes by the two values below instead of its place among the objects, and no mask above it
    /// cuts it.
    bool overridesSorting = false;
    /// From the project's table; later ones lie in front. An unknown one counts as the first.
    std::string sortingLayer;
    /// Higher ones lie in front, within a sorting layer.
    int32_t sortingOrder = 0;

    /// The outermost canvas round it, or itself.
    Canvas& Root() const;
    bool IsNested() const { return &Root() != this; }
    /// Place of its sorting layer, and its order number.
    std::pair<int, int> Rank() const;

    /// In its own units, for the present screen.
    Vector2 Size() const;
    /// Pixels of the screen for one unit.
    float PixelsPerUnit() const;

    /// Enabled, and its camera too.
    bool IsSeen() const;
    /// What it shows at this moment, in the order of drawing: parents before children, siblings in child order.
    std::vector<Graphic*> Graphics() const;
    /// The outermost ones that a camera draws, in this order. The first one's height is what an orthographic camera
    /// without a size of its own sees.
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
    std::vector<std::string> Faults() const override;

    static void Describe(TypeDescription<Canvas>& type);

private:
    bool HasCamera() const;
};

} // namespace Engine
