/*
 * Runs a level's tutorial steps on one fiber, which the constructor starts and Step advances.
 * RunSteps raises the start event, waits for one RunStep after another and raises the finish
 * event; RunStep places the masking objects, then waits for the logic that the step type's factory
 * makes. The fiber is manual, so factories can still be registered between construction and the
 * first Step.
 */
#include "presentation/tutorials/InGameTutorialRunner.h"

#include "engine/text/Text.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"
#include "presentation/tutorials/ITutorialStepLogic.h"
#include "presentation/tutorials/internal/MaskedAreas.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Client {

using KorvaneModules::Quarlow::TutorialStepData;

InGameTutorialRunner::InGameTutorialRunner(
    Ref<KorvaneModules::Quarlow::TutorialsData> tutorial, Handle<KorvaneModules::Quarlow::IWorld> world, bool skip)
    : tutorialObjectsData(std::move(tutorial))
    , world(world)
{
    // When skipped, the fiber is never started: neither event is raised and IsNoneObjectTutorial
    // stays false, even if HasTutorial is true.
    if (skip || !HasTutorial())
        return;
    isNoneObjectTutorial = std::ranges::any_of(*tutorialObjectsData->Steps, [](const TutorialStepData& step) {
        return Engine::Text::AreEqualIgnoringCase(step.type.value_or(""), TutorialStepTypes::BOOSTER);
    });
    tutorialFlow.Start(RunSteps());
}

bool InGameTutorialRunner::HasTutorial() const
{
    return tutorialObjectsData && tutorialObjectsData->Steps && !tutorialObjectsData->Steps->empty();
}

void InGameTutorialRunner::RegisterStepLogicFactory(
    std::string id, std::function<Ref<ITutorialStepLogic>()> factoryMethod)
{
    if (stepFactoryMethods.Find(id))
        throw std::invalid_argument("Tutorial steps of this type have a factory already: " + id);
    stepFactoryMethods.Set(id, std::move(factoryMethod));
}

void InGameTutorialRunner::Stop()
{
    // Cleared here because a terminated RunSteps doesn't reach its last lines; the finish event
    // isn't raised either.
    isTutorialRunning = false;
    tutorialFlow.Terminate();
}

Fibers::Routine InGameTutorialRunner::RunSteps()
{
    isTutorialRunning = true;
    tutorialStartedRunning.Raise();
    for (const TutorialStepData& step : *tutorialObjectsData->Steps)
        co_yield RunStep(step);
    isTutorialRunning = false;
    tutorialFinishedRunning.Raise();
}

Fibers::Routine InGameTutorialRunner::RunStep(TutorialStepData step)
{
    // Lives in this routine's frame, and so until the step's logic is over.
    MaskedAreas areas(world);
    if (step.MaskingObjects) {
        for (const KorvaneModules::Quarlow::LevelObjectData& record : *step.MaskingObjects) {
            const Handle<KorvaneModules::Quarlow::Element> element = areas.Place(record);
            co_yield Fibers::NextFrame; // A patch has its mesh, and so its size, only by then.
            if (element)
                areas.FenceIn(*element);
        }
    }

    // A step whose type has no factory ends as soon as its masking objects are placed.
    const auto* const factory = stepFactoryMethods.Find(step.type.value_or(""));
    if (const Ref<ITutorialStepLogic> logic = factory ? (*factory)() : nullptr)
        co_yield logic->Run(step);
}

} // namespace Client
