#pragma once

namespace Engine {
class TypeModule;
}

/// Tags, models and hashing marks.
void RegisterAssetDescriptionTypes(Engine::TypeModule& module);
