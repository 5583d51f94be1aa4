/*
 * Declares the one call that adds the canvas types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterCanvasTypes(Engine::TypeModule& module);
