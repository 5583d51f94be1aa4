#pragma once

namespace Engine {

class TypeModule;

/// The engine layer's classes that content and code know by name, in order.
void RegisterEngineTypes(TypeModule& module);

/// Those of `animation`, which that calls.
void RegisterAnimationTypes(TypeModule& module);

} // namespace Engine
