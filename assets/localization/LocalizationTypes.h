/*
 * Declares the call that adds the localization types to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Localization {

void RegisterLocalizationTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Localization
