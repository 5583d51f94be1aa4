/*
 * Declares the function that adds the asset reference types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterAssetReferenceTypes(Engine::TypeModule& module);
