/*
 * Declares the entry point that registers the cloud layer's types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterCloudTypes(Engine::TypeModule& module);
