/*
 * Shapes a text label's letters along a curve by moving the corners of each one. `UpdateText`
 * changes the text and leaves the layout for later, while `CurveText` forces it at once. The
 * layout hands its characters to `Bend`, which changes them in place and nothing in the component.
 */
#include "content/props/SimpleTextCurveWarp.h"

#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <cmath>
#include <utility>

namespace CLient::Quarlow {

using Engine::TextLabel;
using Engine::Vector3;

void SimpleTextCurveWarp::UpdateText(std::string text)
{
    const Engine::Handle<TextLabel> label = GetSceneObject().Find<TextLabel>();
    label->SetText(std::move(text));
    label->MarkDirty(); // The curve may have changed, too.
}

void SimpleTextCurveWarp::CurveText()
{
    GetSceneObject().Find<TextLabel>()->Rebuild();
}

void SimpleTextCurveWarp::Bend(std::vector<TextLabel::Character>& characters, const Engine::Rect& bounds) const
{
    // An empty text has no width to divide by.
    if (bounds.width <= 0.0f)
        return;
    for (TextLabel::Character& character : characters) {
        if (!character.isVisible)
            continue;
        const float middle = (character.left + character.right) * 0.5f;
        // With bounds from 0 to 200, a letter whose middle is at 100 gets 0.5. If the curve gives
        // 0.5 there, a `curveScale` of 10 lifts it by 5.
        const float along = (middle - bounds.XMin()) / bounds.width;
        const float height = curve.Evaluate(along) * curveScale;
        const float rise = curve.Evaluate(along + tangentStep) * curveScale - height;
        // Both lengths are in label units: at a width of 200 the default step spans 0.2, so a rise
        // of 0.2 tilts by 45 degrees.
        const float tilt = std::atan2(rise, bounds.width * tangentStep) * Engine::RadiansToDegrees + angleOffset;
        const auto turn = Engine::Quaternion::AngleAxis(tilt, Vector3::Forward);
        // The letter turns about its middle on the line y = 0, so it is shifted there first and
        // put back afterwards, lifted.
        for (Vector3& corner : character.corners)
            corner = turn * (corner - Vector3{middle, 0.0f, 0.0f}) + Vector3{middle, height, 0.0f};
    }
}

void SimpleTextCurveWarp::Describe(Engine::TypeDescription<SimpleTextCurveWarp>& type)
{
    type.Is<Component, IBendsText>()
        .Requires<TextLabel>()
        .Stored<&SimpleTextCurveWarp::curve>("curve")
        .Stored<&SimpleTextCurveWarp::curveScale>("curveScale")
        .Stored<&SimpleTextCurveWarp::angleOffset>("angleOffset")
        .Stored<&SimpleTextCurveWarp::tangentStep>("tangentStep");
}

} // namespace CLient::Quarlow
