/*
 * Decides whether a definition may run now. `TutorialCanRunChecker` goes through blacklist,
 * completion, top view, condition and finally the targets of the first step, and stops at the
 * first that fails. The blacklist is a copy of the configured names, which
 * `TutorialBlacklistedChecker` reads at construction and again at each configuration update.
 */
#include "presentation/tutorials/views/internal/TutorialCanRunChecker.h"

#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/views/ITutorialViewQuery.h"
#include "presentation/tutorials/views/ITutorials.h"
#include "presentation/tutorials/views/TutorialDefinition.h"
#include "presentation/tutorials/views/TutorialStepContent.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace KorvaneModules::ViewTutorials {

namespace {

/// All that the step points at, or waits for, can be seen on the view. A step without content says so when it runs.
bool AreTargetsShown(const TutorialStep& step, const Handle<ViewFramework::IView>& view)
{
    const auto content = Engine::Resources::Load<TutorialStepContent>(step.tutorialStepContentName);
    if (!content)
        return true;
    return std::ranges::all_of(content->GetTutorialElements<ITutorialElementViewPath>(), [&view](const auto& element) {
        const TutorialViewElementPath& path = element->ViewElementPath();
        const Handle<SceneObject> target = path.FindIn(view);
        // An empty path points at nothing and counts as shown. Otherwise the object must exist in
        // the view and be active: one that is found but inactive fails the whole step.
        return path.elementPath.empty() || (target && target->IsActiveInScene());
    });
}

} // namespace

void TutorialDisableCondition::Describe(TypeDescription<TutorialDisableCondition>& type)
{
    type.Is<ITutorialCondition>().Attribute(TutorialConditionIdAttribute("ViewTutorials/DisableTutorial"));
}

TutorialBlacklistedChecker::TutorialBlacklistedChecker(
    Configuration::IConfigurationRepository& repository, Ref<ConfigGetter> configGetter)
    : configGetter(std::move(configGetter))
    , configurationUpdated(repository.ConfigurationUpdated().Subscribe([this] { ReadBlacklist(); }))
{
    // The subscription reports later updates; this call brings in the names that are configured
    // already.
    ReadBlacklist();
}

bool TutorialBlacklistedChecker::IsTutorialBlacklisted(const std::string& tutorialName) const
{
    // With "A" and "B" on the list, "A" gives a count of 1 and is blacklisted, while "a" gives 0.
    // An empty name never matches, even if the list has an empty entry.
    return !tutorialName.empty() && std::ranges::count(blacklistedTutorials, tutorialName) > 0;
}

void TutorialBlacklistedChecker::ReadBlacklist()
{
    const Ref<ViewTutorialsConfiguration> configuration = configGetter->Get();
    // Without a configuration the list is emptied, so names from an earlier one don't stay
    // blocked.
    blacklistedTutorials = configuration ? configuration->BlacklistedTutorials : std::vector<std::string>();
}

TutorialCanRunChecker::TutorialCanRunChecker(Ref<ITutorialConditionRegistry> tutorialConditionRegistry,
    Ref<ITutorialPersistence> tutorialPersistence, Ref<ITutorialViewQuery> tutorialViewQuery,
    Ref<ITutorialBlacklistedChecker> tutorialBlacklistedChecker)
    : tutorialConditionRegistry(std::move(tutorialConditionRegistry))
    , tutorialPersistence(std::move(tutorialPersistence))
    , tutorialViewQuery(std::move(tutorialViewQuery))
    , tutorialBlacklistedChecker(std::move(tutorialBlacklistedChecker))
{
}

bool TutorialCanRunChecker::CanRunTutorialDefinition(
    const TutorialDefinition& definition, Ref<ITutorialCondition>& condition) const
{
    // Reset first, so the caller gets no leftover from an earlier check. It stays null when the
    // definition has no condition or fails before its condition is looked up.
    condition = nullptr;
    if (tutorialBlacklistedChecker->IsTutorialBlacklisted(definition.Name())
        || tutorialPersistence->HasCompletedTutorial(definition.persistId))
        return false;
    // The test for empty steps has to come first, since `front()` on an empty vector is undefined.
    if (definition.steps.empty() || !tutorialViewQuery->IsViewNameOnTop(definition.steps.front().viewName))
        return false;
    if (!definition.tutorialConditionId.empty()) {
        condition = tutorialConditionRegistry->GetConditionById(definition.tutorialConditionId);
        if (!condition) {
            // An unknown id is an error in the data, not a refusal. It shows up once the tests
            // above have passed, thus with the first step's view on top.
            throw std::logic_error(
                "No TutorialCondition could be found for tutorialConditionId " + definition.tutorialConditionId);
        }
        // On a refusal `condition` stays set, so the caller can see which one said no.
        if (!condition->CanRun())
            return false;
    }
    return AreTargetsShown(definition.steps.front(), tutorialViewQuery->TopView());
}

} // namespace KorvaneModules::ViewTutorials
