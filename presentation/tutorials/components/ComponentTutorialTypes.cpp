/*
 * Adds the types of the component tutorials to the module it is given: the base class, its example
 * with the helper, the settings entry and the system composer.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/tutorials/components/TestBaseTutorialComponent.h"
#include "presentation/tutorials/components/TutorialPersistableState.h"
#include "presentation/tutorials/components/TutorialSystemComposer.h"

namespace Client {

void RegisterComponentTutorialTypes(Engine::TypeModule& module)
{
    module.Add<BaseTutorialComponent, TestBaseTutorialComponent, TestBaseTutorialHelper>();
    module.Add<TutorialPersistableState, TutorialSystemComposer>();
}

} // namespace Client
