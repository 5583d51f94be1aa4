/*
 * Looks up a text or texture by its stored path when a getter is called. The structs hold nothing
 * but the path, so reading one from content loads no resource, and each call asks `Resources`
 * again.
 */
#include "foundation/assets/ResourceReferences.h"

#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"

std::optional<std::string> TextAssetResource::TextAsset() const
{
    return Engine::Resources::LoadText(path);
}

void TextAssetResource::Describe(Engine::TypeDescription<TextAssetResource>& type)
{
    type.Stored<&TextAssetResource::path>("path");
}

Engine::Ref<Engine::Texture> TextureResource::GetTexture() const
{
    return Engine::Resources::Load<Engine::Texture>(path);
}

void TextureResource::Describe(Engine::TypeDescription<TextureResource>& type)
{
    type.Stored<&TextureResource::path>("path");
}
