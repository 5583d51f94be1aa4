/*
 * Declares the call that adds the HUD's types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::Quarlow {

void RegisterHudTypes(Engine::TypeModule& module);

} // namespace Client::Quarlow
