#include "presentation/screens/ScreenTypes.h"

#include "engine/core/TypeModule.h"
#include "presentation/screens/ViewControllersSystem.h"

namespace KorvaneModules::ViewControllers {

void RegisterViewControllersTypes(Engine::TypeModule& module)
{
    module.Add<ViewControllersSystem>();
}

} // namespace KorvaneModules::ViewControllers
