/*
 * Adds the types behind the content of view tutorials to the module it is given. They are the
 * overlay view, the elements that a step's content is made of, the conditions, and the systems
 * that put them to use.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/tutorials/content/TutorialOverlayView.h"
#include "presentation/tutorials/content/ViewTutorialsConditionsSystem.h"
#include "presentation/tutorials/content/ViewTutorialsSystem.h"
#include "presentation/tutorials/content/internal/PreGameBoosterConditions.h"
#include "presentation/tutorials/content/internal/TutorialElementButtonClick.h"
#include "presentation/tutorials/content/internal/TutorialElementFollower.h"
#include "presentation/tutorials/content/internal/TutorialElementHighlight.h"
#include "presentation/tutorials/content/internal/TutorialElementHighlightByLayer.h"
#include "presentation/tutorials/content/internal/WinStreakViewTutorialCondition.h"
#include "presentation/tutorials/cutouts/CutoutSurfacesSystem.h"

namespace Client {

void RegisterTutorialContentTypes(Engine::TypeModule& module)
{
    module.Add<TutorialOverlayView, TutorialElementButtonClick, TutorialElementFollower>();
    module.Add<TutorialElementHighlight, TutorialElementHighlightByLayer>();
    module.Add<WinStreakViewTutorialCondition>();
    // Their common base has no `Describe` of its own and isn't added. A condition for another
    // booster needs its own class here, and an instance in `ViewTutorialsConditionsSystem`.
    module.Add<PreGameSizeUpBoosterViewTutorialCondition, PreGameTimeUpBoosterViewTutorialCondition>();
    // Among these, `ViewTutorialsSystem` asks for an `ICutoutSurfaceFactory` and the conditions'
    // system for a condition registry.
    module.Add<CutoutSurfaces::CutoutSurfacesSystem, ViewTutorialsSystem, ViewTutorialsConditionsSystem>();
}

} // namespace Client
