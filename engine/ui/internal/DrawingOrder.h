#pragma once

#include "engine/ui/Canvas.h"

#include <deque>
#include <utility>
#include <vector>

namespace Engine {

class Mask;

/// What the canvases of one camera show at this moment, from the back to the front. Good until the scene changes.
class DrawingOrder {
public:
    /// A mask, and those round it.
    struct Masks {
        const Mask* innermost;
        const Masks* outer;
    };
    struct Entry {
        Graphic* graphic;
        /// The nearest one, which may be nested.
        const Canvas* canvas;
        /// Null: nothing cuts it.
        const Masks* masks = nullptr;
        /// Of all fades above it.
        float alpha = 1.0f;
        /// Sorting layer and order number.
        std::pair<int, int> rank;
        /// Of the screen, in units of the canvas.
        float pixelSize = 0.0f;
    };

    explicit DrawingOrder(const Camera& camera);
    DrawingOrder(const DrawingOrder&) = delete;

    const std::vector<Entry>& Entries() const { return entries; }

private:
    /// `inherited`: what holds for a graphic that lies directly below the object's parent.
    void Collect(const SceneObject& object, Entry inherited);

    std::vector<Entry> entries;
    std::deque<Masks> masks;
};

} // namespace Engine
