/*
 * Declares the call that registers the level tutorial's component types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client {

void RegisterInGameTutorialTypes(Engine::TypeModule& module);

} // namespace Client
