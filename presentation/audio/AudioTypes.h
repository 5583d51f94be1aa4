/*
 * Declares the function that registers the audio types with a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Audio {

void RegisterAudioTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Audio
