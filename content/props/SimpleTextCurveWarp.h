#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "engine/ui/IBendsText.h"

#include <string>
#include <vector>

namespace CLient::Quarlow {

/// Bends the line of the text label on its object along a curve: each letter is lifted and tilted as a whole.
class SimpleTextCurveWarp final : public Engine::Component, public Engine::IBendsText {
public:
    /// The height from the left end of the text, 0, to the right one, 1.
    Engine::Curve curve = Engine::Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f);
    /// The label's units for a height of 1.
    float curveScale = 10.0f;
    /// Degrees added to the tilt of every letter.
    float angleOffset = 0.0f;
    /// The part of the width over which the slope is measured.
    float tangentStep = 0.001f;

    void UpdateText(std::string text);
    /// Lays the text out now, which bends it; else that happens when it is drawn.
    void CurveText();
    void Bend(std::vector<Engine::TextLabel::Character>& characters, const Engine::Rect& bounds) const override;

    static void Describe(Engine::TypeDescription<SimpleTextCurveWarp>& type);
};

} // namespace CLient::Quarlow
