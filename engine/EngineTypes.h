#pragma once

namespace Engine {

class TypeModule;

/// The engine layer's classes that content and code know by name, in order.
void RegisterEngineTypes(TypeModule& module);

} // namespace Engine
