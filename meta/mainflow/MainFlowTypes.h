/*
 * Declares the one function that registers the main flow's types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::MainFlow {

void RegisterMainFlowTypes(Engine::TypeModule& module);

} // namespace Client::MainFlow
