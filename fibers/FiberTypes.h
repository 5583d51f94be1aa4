/*
 * Declares the function that adds the fiber types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Fibers {

void RegisterFiberTypes(Engine::TypeModule& module);

} // namespace Fibers
