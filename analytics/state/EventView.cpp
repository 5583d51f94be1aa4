#include "analytics/state/EventView.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

using Engine::TextLabel;

namespace {

/// The object of that name, however deep it lies; null when there is none.
SceneObject* FindElement(SceneObject& object, std::string_view name)
{
    if (object.Name() == name)
        return &object;
    for (const auto& child : object.Children()) {
        if (SceneObject* const found = FindElement(*child, name))
            return found;
    }
    return nullptr;
}

SceneObject& ElementOf(SceneObject& root, std::string_view name)
{
    SceneObject* const element = FindElement(root, name);
    if (!element)
        throw std::runtime_error(fmt::format("{} has no element \"{}\"", root.Name(), name));
    return *element;
}

SceneObject& AddFromTemplate(const char* path, SceneObject& parent)
{
    SceneObject& added = Engine::Scene::Copy(Engine::Resources::Load<SceneObject>(path), &parent);
    added.SetLayerOfSubtree(parent.Layer());
    return added;
}

SceneObject& ListOf(SceneObject& root)
{
    return ElementOf(root, "event-list").Find<Engine::ScrollArea>()->content->GetSceneObject();
}

TextLabel& AddParameterRow(SceneObject& container, std::string text)
{
    TextLabel& label =
        *ElementOf(AddFromTemplate("KorvaneAnalytics/EventParameterElement", container), "label").Find<TextLabel>();
    label.SetText(std::move(text));
    return label;
}

void AddParameterRows(SceneObject& container, const char* heading, const std::vector<Parameter>& parameters)
{
    AddParameterRow(container, heading).SetColor({1.0f, 0.88f, 0.3f, 1.0f});
    for (const Parameter& parameter : parameters)
        AddParameterRow(container, parameter.Id + " = " + ToText(parameter.Value));
}

} // namespace

EventView::EventView(SceneObject& parent)
    : root(AddFromTemplate("KorvaneAnalytics/EventView", parent))
    , closeClicked(
          ElementOf(*root, "close-button").Find<Engine::Button>()->Clicked().Subscribe([this] { closed.Raise(); }))
{
    SetEventCount(0);
    Close();
}

void EventView::Show()
{
    for (const auto& entry : ListOf(*root).Children())
        Engine::Scene::Destroy(*entry);
    root->SetActive(true);
}

void EventView::Close()
{
    if (root)
        root->SetActive(false);
}

void EventView::SetEventCount(int32_t count)
{
    if (root)
        ElementOf(*root, "event-count-label").Find<TextLabel>()->SetText(fmt::format("Events: {}", count));
}

void EventView::AddEvent(const Event& event, int32_t number)
{
    if (!root)
        return;
    SceneObject& entry = AddFromTemplate("KorvaneAnalytics/EventEntryElement", ListOf(*root));
    entry.SetSiblingIndex(0);

    const Handle<SceneObject> container = ElementOf(entry, "parameters-container");
    container->SetActive(false);
    AddParameterRows(*container, "Encoded:", event.EncodedParameters);
    AddParameterRows(*container, "Default:", event.DefaultParameters);

    const SceneObject& foldout = ElementOf(entry, "foldout");
    foldout.FindBelow<TextLabel>(Engine::Search::All)->SetText(fmt::format("{} - {}", number, event.Name));
    foldout.Find<Engine::Button>()->AddListener([container] { container->SetActive(!container->IsActive()); });
}

void EventView::HideCloseButton()
{
    ElementOf(*root, "close-button").SetActive(false);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
