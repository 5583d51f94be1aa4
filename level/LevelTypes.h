#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

/// The classes of the level rooms, in order.
void RegisterLevelTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
