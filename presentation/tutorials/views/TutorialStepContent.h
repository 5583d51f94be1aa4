/*
 * Declares the component that decides when a step's content is done, and two ready-made conditions
 * for it. The conditions sit on the same object as the content, which collects them on creation
 * and later runs their routines together. Other components can take part by implementing the same
 * condition role.
 */
#pragma once

#include "engine/scene/Component.h"
#include "presentation/tutorials/views/ITutorialStepContent.h"
#include "presentation/tutorials/views/TutorialElements.h"

#include <cstdint>
#include <vector>

namespace KorvaneModules::ViewTutorials {

/// On the root of a step's content, beside the components that say when the step is done.
class TutorialStepContent final : public Component, public ITutorialStepContent {
public:
    enum class RequiredCompletedConditions : int32_t { Any = 0, All = 1 };

    // By default the first condition to finish completes the step.
    RequiredCompletedConditions conditionType = RequiredCompletedConditions::Any;
    /// Seconds before its elements are set up; nothing completes the step until then.
    float waitTime = 0.0f;

    Fibers::Routine WaitForStepCompletion(Ref<ITutorialViewQuery> viewQuery) override;
    void Destroy() override;
    Fibers::Routine WaitBeforeSetup() override;

    // Has to run before `WaitForStepCompletion`, which uses the list of conditions gathered here.
    void Created() override;

    static void Describe(TypeDescription<TutorialStepContent>& type);

protected:
    SceneObject& ContentObject() const override { return GetSceneObject(); }

private:
    // Wraps one condition so that its end is counted.
    Fibers::Routine CountWhenFinished(Fibers::Routine condition);

    std::vector<Handle<ITutorialCompleteStep>> tutorialCompleteSteps;
    // Starts at 0 and is never set back, so it covers a single wait per content object.
    size_t stepConditionsFinished = 0;
};

void Describe(TypeDescription<TutorialStepContent::RequiredCompletedConditions>& type);

class TutorialCompleteStepOnAnyPress final : public Component, public ITutorialCompleteStep {
public:
    // Handed on to the view query's `WaitForAnyInput`.
    bool shouldIgnoreInput = true;

    Fibers::Routine WaitForCompleteStepCondition(Ref<ITutorialViewQuery> viewQuery) override;

    static void Describe(TypeDescription<TutorialCompleteStepOnAnyPress>& type);
};

class TutorialCompleteStepOnTimeout final : public Component, public ITutorialCompleteStep {
public:
    // Runs from the start of this condition's own wait, apart from the content's `waitTime`.
    float waitTime = 0.0f; // seconds

    Fibers::Routine WaitForCompleteStepCondition(Ref<ITutorialViewQuery> viewQuery) override;

    static void Describe(TypeDescription<TutorialCompleteStepOnTimeout>& type);
};

} // namespace KorvaneModules::ViewTutorials
