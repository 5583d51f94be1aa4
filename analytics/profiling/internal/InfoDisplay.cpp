/*
 * Builds a text label inside a box and fits the box to the text each time it is drawn.
 * SetInfoString decides whether the pair shows at all, and Draw then measures the label and puts
 * the box in place.
 */
#include "analytics/profiling/internal/InfoDisplay.h"

#include "engine/scene/Scene.h"
#include "engine/ui/UiRect.h"

#include <algorithm>

namespace KorvaneModules::LiveProfiling {

// The label is a child of the box, so switching the box off hides both.
InfoDisplay::InfoDisplay(SceneObject& canvas)
    : box(AddGraphic<Engine::Image>("Box", canvas))
    , label(AddGraphic<Engine::TextLabel>("Text", box->GetSceneObject()))
{
    box->SetColor(BoxColor);
    label->GetUiRect().FillParent();
    label->fontSize = 16.0f;
    label->boldness = 0.02f;
    label->wraps = false;
    label->alignment = Engine::TextAlignment::Left;
    SetInfoString("");
}

void InfoDisplay::SetInfoString(const std::string& info)
{
    label->SetText(info);
    box->GetSceneObject().SetActive(!info.empty());
}

float InfoDisplay::Draw(Vector2 corner, float leastWidth) const
{
    const Vector2 size = label->PreferredSize();
    Place(*box, corner, {std::max(size.x, leastWidth), size.y});
    return size.y;
}

void InfoDisplay::Place(const Engine::Graphic& graphic, Vector2 corner, Vector2 size)
{
    constexpr Vector2 UpperLeft = {0.0f, 1.0f};
    Engine::UiRect& rect = graphic.GetUiRect();
    rect.SetAnchors(UpperLeft, UpperLeft);
    rect.SetPivot(UpperLeft);
    // The corner counts downwards from the top while the UI's y axis points up, so (10, 20)
    // becomes (10, -20).
    rect.SetAnchoredPosition({corner.x, -corner.y});
    rect.SetSize(size);
}

SceneObject& InfoDisplay::NewChild(const char* name, SceneObject& parent)
{
    SceneObject& child = Engine::Scene::Create(name, &parent);
    child.SetLayer(parent.Layer());
    child.AddComponent<Engine::UiRect>();
    return child;
}

} // namespace KorvaneModules::LiveProfiling
