#pragma once

namespace Engine {
class Material;
class Scene;
class SceneObject;
} // namespace Engine

namespace KorvaneModules::EditorTools {

/// Where an editor would swap the shaders of loaded content for its own. The game draws with them as they are.
class EditorShaderPatcher {
public:
    static void PatchShaders(Engine::Scene& root) { }
    static void PatchShaders(Engine::SceneObject& root) { }
    static void PatchShader(Engine::Material& material) { }
};

} // namespace KorvaneModules::EditorTools
