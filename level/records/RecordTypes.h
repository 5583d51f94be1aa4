/*
 * Declares the function that registers the level record types; TypeModule is forward declared.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterRecordTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
