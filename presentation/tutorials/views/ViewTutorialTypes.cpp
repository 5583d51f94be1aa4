/*
 * Adds the tutorial types to one engine `TypeModule`: definitions and their steps, step contents,
 * saved state, configuration, analytics events and the composer. `RegisterViewTutorialTypes` does
 * it in grouped `Add` calls and keeps nothing itself. The configuration, the analytics events,
 * `TutorialDisableCondition` and the composer each bring a static `Describe` that states their
 * schema.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/tutorials/views/TutorialStepContent.h"
#include "presentation/tutorials/views/ViewTutorialsSystemComposer.h"
#include "presentation/tutorials/views/internal/TutorialAnalytics.h"
#include "presentation/tutorials/views/internal/TutorialCanRunChecker.h"
#include "presentation/tutorials/views/internal/TutorialPersistence.h"

namespace KorvaneModules::ViewTutorials {

void RegisterViewTutorialTypes(Engine::TypeModule& module)
{
    module.Add<TutorialPersistBehaviour, TutorialStep, TutorialDefinition, TutorialsDatabase>();
    module.Add<TutorialViewElementPath, TutorialStepContent::RequiredCompletedConditions, TutorialStepContent>();
    module.Add<TutorialCompleteStepOnAnyPress, TutorialCompleteStepOnTimeout>();
    module.Add<TutorialPersistableState, ViewTutorialsConfiguration, DefaultTutorialModel, TutorialDisableCondition>();
    module.Add<TutorialStartedAnalyticsEvent, TutorialEndedAnalyticsEvent, TutorialStepAnalyticsEvent>();
    module.Add<ViewTutorialsSystemComposer>();
}

} // namespace KorvaneModules::ViewTutorials
