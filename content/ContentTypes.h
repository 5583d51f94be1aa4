#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterContentTypes();

// What that calls, each defined in its own folder.
void RegisterAuthoringTypes(Engine::TypeModule& module);
void RegisterGroundTypes(Engine::TypeModule& module);
void RegisterPropTypes(Engine::TypeModule& module);
void RegisterCreatureTypes(Engine::TypeModule& module);
void RegisterSightTypes(Engine::TypeModule& module);
void RegisterGridTypes(Engine::TypeModule& module);
