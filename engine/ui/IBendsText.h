#pragma once

#include "engine/ui/TextLabel.h"

#include <vector>

namespace Engine {

/// A component beside a label that moves its letters. Every layout asks it, whatever made that necessary.
class IBendsText {
public:
    virtual ~IBendsText() = default;

    /// Changes the corners of the visible characters, which lie straight within `bounds`.
    virtual void Bend(std::vector<TextLabel::Character>& characters, const Rect& bounds) const = 0;
};

} // namespace Engine
