/*
 * Declares the one call that registers the synchronization types with a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterSyncTypes(Engine::TypeModule& module);
