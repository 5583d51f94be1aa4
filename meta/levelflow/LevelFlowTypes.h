/*
 * Declares the one entry point that takes an engine type module for registration.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::ViewControllers {

void RegisterLevelFlowTypes(Engine::TypeModule& module);

} // namespace Client::ViewControllers
