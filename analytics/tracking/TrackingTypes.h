/*
 * Declares the function that adds the tracking types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterTrackingTypes(Engine::TypeModule& module);
