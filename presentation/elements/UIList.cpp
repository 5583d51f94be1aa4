/*
 * Fills a vertical scroll area with one copied row for each data object. The setters only mark the
 * list, and `LateUpdate` then builds once, however many of them were called. `Rebuild` finds or
 * makes the scroll parts, destroys the old rows, stacks new ones from the top and has the bind
 * method fill them. The children of the content are the only record of the rows, so `Get` and
 * `GetItems` read them from the scene.
 */
#include "presentation/elements/UIList.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "presentation/elements/KorvaneUIScrollRect.h"
#include "presentation/elements/ObjectQueries.h"

#include <fmt/format.h>
#include <stdexcept>
#include <utility>

namespace Client {

using Engine::Scene;
using Engine::UiRect;

namespace {

Handle<UiRect> ChildRect(const SceneObject& parent, const std::string& name)
{
    const Handle<SceneObject> child = parent.FindDescendant(name);
    return child ? child->Find<UiRect>() : nullptr;
}

// Anchors and pivot lie on the top edge, so the width follows the parent and `y` counts downwards:
// `y` 120 with height 40 covers 120 to 160 below the top.
void HangFromTop(UiRect& rect, float y, float height)
{
    rect.SetAnchors({0.0f, 1.0f}, {1.0f, 1.0f});
    rect.SetPivot({0.5f, 1.0f});
    rect.SetSizeDelta({0.0f, height});
    rect.SetAnchoredPosition({0.0f, -y});
}

UiRect& CreateViewport(SceneObject& list)
{
    SceneObject& object = Scene::Create("Viewport", &list);
    auto& image = object.AddComponent<Engine::Image>();
    image.SetColor({1.0f, 1.0f, 1.0f, 0.01f});
    image.GetUiRect().FillParent();
    object.AddComponent<Engine::Mask>().showsGraphic = false;
    return image.GetUiRect();
}

} // namespace

void UIList::SetItemTemplate(Handle<UiRect> value)
{
    itemTemplate = value;
    needRebuild = true;
}

std::vector<Handle<UiRect>> UIList::GetItems() const
{
    std::vector<Handle<UiRect>> items;
    for (int i = 0; content && std::cmp_less(i, content->GetSceneObject().Children().size()); ++i)
        items.push_back(Get(i));
    return items;
}

// With a top spacing, index 0 is the spacing and the first data row is 1, although the bind method
// gets 0 for that row.
Handle<UiRect> UIList::Get(int index) const
{
    if (!content || index < 0 || std::cmp_greater_equal(index, content->GetSceneObject().Children().size()))
        return nullptr;
    const SceneObject& row = *content->GetSceneObject().Children()[static_cast<size_t>(index)];
    auto* const rect = dynamic_cast<UiRect*>(&row.GetTransform());
    return rect ? Handle<UiRect>(*rect) : nullptr;
}

void UIList::Created()
{
    HideItemTemplate(); // Before anything that works on what the view shows: the rows would take that over.
}

void UIList::LateUpdate()
{
    // The mark is cleared before the build, so a setter called while a row is bound marks the list
    // again for the next `LateUpdate`.
    if (std::exchange(needRebuild, false))
        Rebuild();
}

void UIList::Rebuild()
{
    EnsureSetup();
    TransformExtensions::DestroyChildren(*content);
    // The old rows are destroyed by now, so taking away the template, the data or the bind method
    // empties the list.
    if (!itemTemplate || !dataSource || !bindMethod)
        return;
    HideItemTemplate();

    // With a spacing of 20 and rows of 50, two rows stand at 20 and 70, and the content ends up
    // 120 high.
    float y = topSpacingTemplate ? PlaceRow(*topSpacingTemplate, 0.0f).Size().y : 0.0f;
    // Copies: binding a row may set either anew.
    const std::vector<std::any> objects = *dataSource;
    const auto bind = bindMethod;
    int index = 0;
    for (const std::any& data : objects) {
        UiRect& row = PlaceRow(*itemTemplate, y);
        // Advanced before binding: a bind method that changes the height of its row doesn't move
        // the rows after it.
        y += row.Size().y;
        bind(index++, row, data);
    }
    content->SetSizeDelta({0.0f, y});
}

void UIList::HideItemTemplate() const
{
    // The root of a loaded template isn't in the scene and keeps its state.
    if (itemTemplate && itemTemplate->GetSceneObject().IsInScene())
        itemTemplate->GetSceneObject().SetActive(false);
}

void UIList::CheckType(const std::any& data, const std::type_info& wanted)
{
    // The types must match exactly; a base class or a convertible type fails too. `any_cast` would
    // also throw, but without naming both types.
    if (data.type() != wanted) {
        throw std::invalid_argument(fmt::format(
            "Invalid cast: a row's data is a {}, not a {}", Engine::TypeName(data.type()), Engine::TypeName(wanted)));
    }
}

void UIList::EnsureSetup()
{
    // The scroll area doubles as the sign that setup is done. Existing children named "Viewport"
    // and "Content" are used, and only what is missing gets made.
    if (scrollRect)
        return;
    SceneObject& object = GetSceneObject();
    scrollRect = object.Find<Engine::ScrollArea>();
    if (!scrollRect)
        scrollRect = object.AddComponent<Code::Modules::Client::UILayouts::KorvaneUIScrollRect>();

    Handle<UiRect> viewport = ChildRect(object, "Viewport");
    if (!viewport)
        viewport = CreateViewport(object);
    content = ChildRect(viewport->GetSceneObject(), "Content");
    if (!content) {
        content = Scene::Create("Content", &viewport->GetSceneObject()).AddComponent<UiRect>();
        HangFromTop(*content, 0.0f, 0.0f);
    }
    scrollRect->viewport = viewport;
    scrollRect->content = content;
    scrollRect->horizontal = false;
    scrollRect->vertical = true;
}

UiRect& UIList::PlaceRow(const UiRect& rowTemplate, float y) const
{
    SceneObject& object = Scene::Copy(rowTemplate.GetSceneObject(), &content->GetSceneObject());
    // A template in the scene is switched off, and its copy would otherwise stay hidden as well.
    object.SetActive(true);
    auto& row = dynamic_cast<UiRect&>(object.GetTransform());
    HangFromTop(row, y, rowTemplate.Size().y);
    return row;
}

void UIList::Describe(TypeDescription<UIList>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&UIList::topSpacingTemplate>("topSpacingTemplate", Engine::Optional)
        .Stored<&UIList::itemTemplate>("itemTemplate", Engine::Optional);
}

} // namespace Client
