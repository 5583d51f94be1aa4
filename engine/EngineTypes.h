#pragma once

namespace Engine {

class TypeModule;

/// The engine layer's classes that content and code know by name, in order.
void RegisterEngineTypes(TypeModule& module);

/// Adds the types of `animation`; `RegisterEngineTypes` calls it.
void RegisterAnimationTypes(TypeModule& module);

} // namespace Engine
