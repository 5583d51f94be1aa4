/*
 * Declares the single call that registers the animation types with a TypeModule.
 */
#pragma once

namespace Engine {

class TypeModule;

void RegisterAnimationTypes(TypeModule& module);

} // namespace Engine
