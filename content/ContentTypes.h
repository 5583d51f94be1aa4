#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterContentTypes();

// `RegisterContentTypes` calls these. Each is defined in the folder whose types it adds.
void RegisterAuthoringTypes(Engine::TypeModule& module);
void RegisterGroundTypes(Engine::TypeModule& module);
void RegisterPropTypes(Engine::TypeModule& module);
void RegisterCreatureTypes(Engine::TypeModule& module);
void RegisterSightTypes(Engine::TypeModule& module);
void RegisterGridTypes(Engine::TypeModule& module);
