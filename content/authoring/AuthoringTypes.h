/*
 * Declares the registration of the authoring types without pulling in the engine's TypeModule
 * header.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterAuthoringTypes(Engine::TypeModule& module);
