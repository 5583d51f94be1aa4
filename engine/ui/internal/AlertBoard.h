#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/internal/TextLayout.h"

#include <optional>
#include <vector>

namespace Engine {

class Alert;

/// What an alert looks like on the screen as it is now. All in pixels from the bottom left.
class AlertBoard {
public:
    /// The letters lie over the shapes.
    struct Picture {
        UiGeometry shapes;
        UiGeometry letters;
    };

    explicit AlertBoard(const Alert& alert);

    std::optional<size_t> ButtonAt(Vector2 point) const;
    Picture Draw(size_t highlighted, std::optional<size_t> pressed) const;

private:
    Font& font;
    TextLayout title;
    TextLayout message;
    std::vector<TextLayout> labels;

    float unit = 1.0f; // pixels for one of the lengths that it is designed in
    Rect board;
    std::vector<Rect> buttons;
};

} // namespace Engine
