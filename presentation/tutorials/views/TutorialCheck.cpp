/*
 * Compares what the stored tutorial definitions name with what the game really has, and returns
 * one readable line for each mismatch. The database and the view templates are loaded once, then
 * each definition is checked for its ids and each of its steps for view, content and element
 * paths. Ids are looked up in class descriptions, so no condition, model or handler has to be
 * built. Each level puts its own prefix before the lines from the level below, and an empty result
 * means that no mismatch was found.
 */
#include "presentation/tutorials/views/TutorialCheck.h"

#include "engine/resources/Resources.h"
#include "presentation/tutorials/views/TutorialIds.h"
#include "presentation/tutorials/views/TutorialStepContent.h"
#include "presentation/tutorials/views/internal/TutorialDatabase.h"
#include "runtime/types/AssembliesScanner.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::ViewTutorials {

using Engine::Resources;
using ViewFramework::IView;

namespace {

// The query returns just classes that carry the attribute, which is why its result is dereferenced
// without a check. Ids must match exactly, including case.
template <class IdAttribute> bool HasAnyClassTheId(const std::string& id)
{
    using namespace ReflectionUtilities;
    TypeQueryObject query;
    query.HasAttributes = {typeid(IdAttribute)};
    return std::ranges::any_of(RuntimeAssembliesScannerFactory::Create()->GetTypes(query),
        [&id](const Type& type) { return type.GetAttribute<IdAttribute>()->Identifier == id; });
}

// Takes the views by value because it narrows the list to those of this step; the caller's list
// must stay whole for the next step.
std::vector<std::string> FaultsOfStep(const TutorialStep& step, std::vector<Ref<IView>> views)
{
    std::vector<std::string> faults;
    // A prefix match, as for running steps: "Shop" keeps both "ShopView" and "ShopPopup".
    std::erase_if(views, [&](const Ref<IView>& view) { return !view->ViewObject().Name().starts_with(step.viewName); });
    if (views.empty())
        faults.push_back(fmt::format("there is no view \"{}\"", step.viewName));
    const auto content = Resources::Load<TutorialStepContent>(step.tutorialStepContentName);
    if (!content)
        faults.push_back(fmt::format("there is no step content \"{}\"", step.tutorialStepContentName));
    // The paths can be checked only with both a view and a content. Without content the loop would
    // dereference null, and without views every path that isn't dynamic would be reported as
    // missing.
    if (!faults.empty())
        return faults;

    for (const auto& element : content->GetTutorialElements<ITutorialElementViewPath>()) {
        const TutorialViewElementPath& path = element->ViewElementPath();
        const auto hasIt = [&](const Ref<IView>& view) { return static_cast<bool>(path.FindIn(*view)); };
        const std::string fault = fmt::format("{} has no \"{}\"", step.viewName, path.elementPath);
        // One matching view that has the object is enough. Several elements may point at the same
        // object, so an identical line is added just once.
        if (!path.isDynamicPath && std::ranges::none_of(views, hasIt) && std::ranges::count(faults, fault) == 0)
            faults.push_back(fault);
    }
    return faults;
}

std::vector<std::string> FaultsOfDefinition(const TutorialDefinition& definition, const std::vector<Ref<IView>>& views)
{
    std::vector<std::string> faults;
    if (definition.persistId.empty())
        faults.emplace_back("it has no persistId");
    if (const std::string& id = definition.tutorialConditionId;
        !id.empty() && !HasAnyClassTheId<TutorialConditionIdAttribute>(id))
        faults.push_back(fmt::format("there is no condition \"{}\"", id));
    if (const std::string& id = definition.tutorialEventsId;
        !id.empty() && !HasAnyClassTheId<TutorialEventHandlerIdAttribute>(id))
        faults.push_back(fmt::format("there is no event handler \"{}\"", id));
    // Unlike the condition and the event handler, the model isn't optional, so an empty id is
    // looked up like any other.
    if (!HasAnyClassTheId<TutorialModelIdAttribute>(definition.tutorialModelId))
        faults.push_back(fmt::format("there is no model \"{}\"", definition.tutorialModelId));

    // The index counts from zero, so a fault in the second step starts with "steps[1]: ".
    for (size_t i = 0; i < definition.steps.size(); ++i) {
        for (const std::string& fault : FaultsOfStep(definition.steps[i], views))
            faults.push_back(fmt::format("steps[{}]: {}", i, fault));
    }
    return faults;
}

} // namespace

std::vector<std::string> CheckShippedTutorials()
{
    const TutorialDatabase database;
    const std::vector<Ref<IView>> views = Resources::LoadAll<IView>("");
    std::vector<std::string> faults;
    for (const Ref<TutorialDefinition>& definition : database.RegisteredTutorials()) {
        for (const std::string& fault : FaultsOfDefinition(*definition, views))
            faults.push_back(fmt::format("The tutorial {}: {}", definition->Name(), fault));
    }
    return faults;
}

} // namespace KorvaneModules::ViewTutorials
