#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::ViewControllers {

void RegisterViewControllersTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::ViewControllers
