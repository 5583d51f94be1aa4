#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"

#include <string>

namespace CLient::Quarlow {

/// Bends the line of the text label on its object along a curve: each letter is lifted and tilted as a whole.
class SimpleTextCurveWarp final : public Engine::Component {
public:
    /// The height from the left end of the text, 0, to the right one, 1.
    Engine::Curve curve = Engine::Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f);
    /// The label's units for a height of 1.
    float curveScale = 10.0f;
    /// Degrees added to the tilt of every letter.
    float angleOffset = 0.0f;
    /// The part of the width over which the slope is measured.
    float tangentStep = 0.001f;

    /// It is bent after this frame's updates.
    void UpdateText(std::string text);
    /// Lays the text out straight and bends it, so bends never add up.
    void CurveText();

    void LateUpdate() override;

    static void Describe(Engine::TypeDescription<SimpleTextCurveWarp>& type);

private:
    bool isDirty = true;
};

} // namespace CLient::Quarlow
