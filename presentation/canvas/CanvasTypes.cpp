/*
 * Adds the canvas types to the module it is given, with one call for each namespace. A new canvas
 * type has to be listed in one of these calls to be registered with them.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/canvas/CanvasParticleSystem.h"
#include "presentation/canvas/CopyScale.h"
#include "presentation/canvas/ProgressBar.h"
#include "presentation/canvas/SafeArea.h"
#include "presentation/canvas/ViewDependencyInjector.h"

using namespace KorvaneModules;

void RegisterCanvasTypes(Engine::TypeModule& module)
{
    module.Add<CanvasUtils::CanvasParticleSystem, CanvasUtils::CopyScale>();
    module.Add<KorvaneUI::SafeAreaGetter, KorvaneUI::SafeArea, KorvaneUI::ProgressBar, KorvaneUI::FilledProgressBar>();
    module.Add<Client::ViewDependencyInjector, Client::ExampleView>();
}
