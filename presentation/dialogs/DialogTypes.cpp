/*
 * Adds the two dialog views and the system builder that offers their controllers to the given type
 * module, in one call. A further dialog type would need its header here and its name in the list.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/dialogs/SharedViewControllersSystemBuilder.h"
#include "presentation/dialogs/internal/BasicDialogView.h"
#include "presentation/dialogs/internal/SpinnerView.h"

namespace KorvaneModules::SharedViewControllers {

void RegisterDialogTypes(Engine::TypeModule& module)
{
    module.Add<Views::BasicDialogView, Views::SpinnerView, SharedViewControllersSystemBuilder>();
}

} // namespace KorvaneModules::SharedViewControllers
