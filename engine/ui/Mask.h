#pragma once

#include "engine/scene/Component.h"

namespace Engine {

class UiRect;

/// Cuts all below it to its rectangle, for the eye and for the finger. An `Image` beside it also cuts by its round
/// corners or by its sprite; of several masks with sprites above each other, the innermost sprite counts.
class Mask final : public Component {
public:
    /// Off: the graphic beside it only cuts and takes touches.
    bool showsGraphic = true;

    UiRect& GetUiRect() const;

    static void Describe(TypeDescription<Mask>& type);
};

} // namespace Engine
