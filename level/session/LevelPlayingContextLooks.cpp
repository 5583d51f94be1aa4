/*
 * Applies the entry chosen for the playing context to the scene: materials on a mesh, a sprite on
 * an image, or one active object out of several. Each handler calls the base's `Choose` on its own
 * list of entries. The material and sprite variants change nothing when no entry is chosen, while
 * the object variant falls back to its first entry.
 */
#include "level/session/LevelPlayingContextLooks.h"

#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"

#include <stdexcept>

namespace Client {

void LevelPlayingContextMaterial::Describe(TypeDescription<LevelPlayingContextMaterial>& type)
{
    // The identifiers are described by the base type, so only what this entry adds is listed.
    type.Is<LevelPlayingContextComponentData>().Stored<&LevelPlayingContextMaterial::materials>("materials");
}

void LevelPlayingContextMaterialSwapper::OnLevelPlayingContextChanged(const LevelPlayingContext& context)
{
    // `Choose` returns null when no entry fits, and the renderer may be unset; either way nothing
    // changes.
    if (const auto* const chosen = Choose(context, materialContexts); chosen && meshRenderer)
        meshRenderer->SetSharedMaterials(chosen->materials);
}

void LevelPlayingContextMaterialSwapper::Describe(TypeDescription<LevelPlayingContextMaterialSwapper>& type)
{
    type.Is<LevelPlayingContextComponent>()
        .Stored<&LevelPlayingContextMaterialSwapper::meshRenderer>("meshRenderer")
        .Stored<&LevelPlayingContextMaterialSwapper::materialContexts>("materialContexts");
}

void LevelPlayingContextSprite::Describe(TypeDescription<LevelPlayingContextSprite>& type)
{
    type.Is<LevelPlayingContextComponentData>().Stored<&LevelPlayingContextSprite::sprite>("sprite");
}

void LevelPlayingContextSpritesSwapper::OnLevelPlayingContextChanged(const LevelPlayingContext& context)
{
    if (const auto* const chosen = Choose(context, spriteContexts); chosen && icon)
        icon->SetSprite(chosen->sprite);
}

void LevelPlayingContextSpritesSwapper::Describe(TypeDescription<LevelPlayingContextSpritesSwapper>& type)
{
    type.Is<LevelPlayingContextComponent>()
        .Stored<&LevelPlayingContextSpritesSwapper::icon>("icon")
        .Stored<&LevelPlayingContextSpritesSwapper::spriteContexts>("spriteContexts");
}

void LevelPlayingContextPivot::Describe(TypeDescription<LevelPlayingContextPivot>& type)
{
    type.Is<LevelPlayingContextComponentData>().Stored<&LevelPlayingContextPivot::pivot>("pivot");
}

void LevelPlayingContextPivotsPicker::OnLevelPlayingContextChanged(const LevelPlayingContext& context)
{
    // Calling `front()` on an empty list is undefined, so that case stops here and names the
    // object in the message.
    if (pivotContexts.empty())
        throw std::logic_error("pivotContexts needs at least one entry on: " + GetSceneObject().Path());
    const LevelPlayingContextPivot* const fitting = Choose(context, pivotContexts);
    const Handle<SceneObject> chosen = (fitting ? *fitting : pivotContexts.front()).pivot;
    // Compared by object, not by entry: if two entries share a pivot, both passes activate it,
    // whereas comparing entries would let the second switch it off again. Each entry needs a
    // pivot, since each one is used.
    for (const LevelPlayingContextPivot& entry : pivotContexts)
        entry.pivot->SetActive(entry.pivot == chosen);
}

void LevelPlayingContextPivotsPicker::Describe(TypeDescription<LevelPlayingContextPivotsPicker>& type)
{
    type.Is<LevelPlayingContextComponent>().Stored<&LevelPlayingContextPivotsPicker::pivotContexts>("pivotContexts");
}

} // namespace Client
