#pragma once

#include "level/session/LevelPlayingContextComponent.h"

namespace Engine {
class Image;
class Material;
class MeshDrawer;
class Sprite;
} // namespace Engine

// The three ways to look like the next level, each with its kind of entry.

namespace Client {

struct LevelPlayingContextMaterial : LevelPlayingContextComponentData {
    std::vector<Ref<Engine::Material>> materials;

    static void Describe(TypeDescription<LevelPlayingContextMaterial>& type);
};

/// With no entry that fits, the mesh keeps its materials.
class LevelPlayingContextMaterialSwapper final : public LevelPlayingContextComponent {
public:
    Handle<Engine::MeshDrawer> meshRenderer;
    std::vector<LevelPlayingContextMaterial> materialContexts;

    void OnLevelPlayingContextChanged(const LevelPlayingContext& context) override;

    static void Describe(TypeDescription<LevelPlayingContextMaterialSwapper>& type);
};

struct LevelPlayingContextSprite : LevelPlayingContextComponentData {
    Ref<Engine::Sprite> sprite;

    static void Describe(TypeDescription<LevelPlayingContextSprite>& type);
};

/// With no entry that fits, the image keeps its sprite.
class LevelPlayingContextSpritesSwapper final : public LevelPlayingContextComponent {
public:
    Handle<Engine::Image> icon;
    std::vector<LevelPlayingContextSprite> spriteContexts;

    void OnLevelPlayingContextChanged(const LevelPlayingContext& context) override;

    static void Describe(TypeDescription<LevelPlayingContextSpritesSwapper>& type);
};

struct LevelPlayingContextPivot : LevelPlayingContextComponentData {
    Handle<SceneObject> pivot;

    static void Describe(TypeDescription<LevelPlayingContextPivot>& type);
};

/// Shows the object of one entry and hides the others. With no entry that fits it shows the first, so it needs one.
class LevelPlayingContextPivotsPicker final : public LevelPlayingContextComponent {
public:
    std::vector<LevelPlayingContextPivot> pivotContexts;

    void OnLevelPlayingContextChanged(const LevelPlayingContext& context) override;

    static void Describe(TypeDescription<LevelPlayingContextPivotsPicker>& type);
};

} // namespace Client
