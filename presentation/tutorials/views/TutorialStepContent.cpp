/*
 * Runs the waiting part of a tutorial step: the delay before setup, then the conditions that
 * complete it. The content starts all its conditions side by side, each wrapped so that its end
 * raises a shared counter, and stops waiting once the counter reaches the required number. The two
 * condition components at the end supply such waits, one for input and one for elapsed time.
 */
#include "presentation/tutorials/views/TutorialStepContent.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"
#include "presentation/tutorials/views/ITutorialViewQuery.h"

#include <utility>

namespace KorvaneModules::ViewTutorials {

using Fibers::Routine;

void TutorialStepContent::Created()
{
    // Looks on this object alone, not below it, so a condition placed on a child is never waited
    // for.
    tutorialCompleteSteps = GetSceneObject().FindAll<ITutorialCompleteStep>();
}

Routine TutorialStepContent::WaitBeforeSetup()
{
    return FiberHelper::Wait(waitTime);
}

Routine TutorialStepContent::WaitForStepCompletion(Ref<ITutorialViewQuery> viewQuery)
{
    std::vector<Routine> conditions;
    conditions.reserve(tutorialCompleteSteps.size());
    for (const Handle<ITutorialCompleteStep>& step : tutorialCompleteSteps)
        conditions.push_back(CountWhenFinished(step->WaitForCompleteStepCondition(viewQuery)));

    // With three conditions, All requires 3 and Any requires 1. With All and no conditions it is
    // 0, so the predicate is false from the start.
    const size_t required = conditionType == RequiredCompletedConditions::All ? conditions.size() : 1;
    // The predicate reads a member through `this`, so the content must outlive this routine.
    co_yield FiberHelper::RunWhile(FiberHelper::RunParallel(std::move(conditions)),
        [this, required] { return stepConditionsFinished < required; });
}

Routine TutorialStepContent::CountWhenFinished(Routine condition)
{
    co_yield std::move(condition);
    // Reached only when the condition has run to its end; one that is cut off earlier isn't
    // counted.
    ++stepConditionsFinished;
}

void TutorialStepContent::Destroy()
{
    Engine::Scene::Destroy(GetSceneObject());
}

void TutorialStepContent::Describe(TypeDescription<TutorialStepContent>& type)
{
    type.Is<Component, ITutorialStepContent>()
        .Stored<&TutorialStepContent::conditionType>("conditionType")
        .Stored<&TutorialStepContent::waitTime>("waitTime");
}

void Describe(TypeDescription<TutorialStepContent::RequiredCompletedConditions>& type)
{
    using Required = TutorialStepContent::RequiredCompletedConditions;
    type.Value(Required::Any, "Any").Value(Required::All, "All");
}

Routine TutorialCompleteStepOnAnyPress::WaitForCompleteStepCondition(Ref<ITutorialViewQuery> viewQuery)
{
    co_yield viewQuery->WaitForAnyInput(shouldIgnoreInput);
}

void TutorialCompleteStepOnAnyPress::Describe(TypeDescription<TutorialCompleteStepOnAnyPress>& type)
{
    type.Is<Component, ITutorialCompleteStep>().Stored<&TutorialCompleteStepOnAnyPress::shouldIgnoreInput>(
        "shouldIgnoreInput");
}

Routine TutorialCompleteStepOnTimeout::WaitForCompleteStepCondition(Ref<ITutorialViewQuery>)
{
    return FiberHelper::Wait(waitTime);
}

void TutorialCompleteStepOnTimeout::Describe(TypeDescription<TutorialCompleteStepOnTimeout>& type)
{
    type.Is<Component, ITutorialCompleteStep>().Stored<&TutorialCompleteStepOnTimeout::waitTime>("waitTime");
}

} // namespace KorvaneModules::ViewTutorials
