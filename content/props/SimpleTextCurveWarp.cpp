#include "content/props/SimpleTextCurveWarp.h"

#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"

#include <cmath>
#include <utility>

namespace CLient::Quarlow {

using Engine::TextLabel;
using Engine::Vector3;

void SimpleTextCurveWarp::UpdateText(std::string text)
{
    GetSceneObject().Find<TextLabel>()->SetText(std::move(text));
    isDirty = true;
}

void SimpleTextCurveWarp::LateUpdate()
{
    if (std::exchange(isDirty, false))
        CurveText();
}

void SimpleTextCurveWarp::CurveText()
{
    const Engine::Handle<TextLabel> label = GetSceneObject().Find<TextLabel>();
    if (!label)
        return;
    label->Rebuild();
    const Engine::Rect bounds = label->TextBounds();
    if (bounds.width <= 0.0f)
        return;
    std::vector<TextLabel::Character> characters = label->Characters();
    for (TextLabel::Character& character : characters) {
        if (!character.isVisible)
            continue;
        const float middle = (character.left + character.right) * 0.5f;
        const float along = (middle - bounds.XMin()) / bounds.width;
        const float height = curve.Evaluate(along) * curveScale;
        const float rise = curve.Evaluate(along + tangentStep) * curveScale - height;
        const float tilt = std::atan2(rise, bounds.width * tangentStep) * Engine::RadiansToDegrees + angleOffset;
        const auto turn = Engine::Quaternion::AngleAxis(tilt, Vector3::Forward);
        for (Vector3& corner : character.corners)
            corner = turn * (corner - Vector3{middle, 0.0f, 0.0f}) + Vector3{middle, height, 0.0f};
    }
    label->SetCorners(characters);
}

void SimpleTextCurveWarp::Describe(Engine::TypeDescription<SimpleTextCurveWarp>& type)
{
    type.Is<Component>()
        .Requires<TextLabel>()
        .Stored<&SimpleTextCurveWarp::curve>("curve")
        .Stored<&SimpleTextCurveWarp::curveScale>("curveScale")
        .Stored<&SimpleTextCurveWarp::angleOffset>("angleOffset")
        .Stored<&SimpleTextCurveWarp::tangentStep>("tangentStep");
}

} // namespace CLient::Quarlow
