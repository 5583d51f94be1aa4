#pragma once

#include "engine/core/Ref.h"

#include <optional>
#include <string>

namespace Engine {
class Texture;
template <class T> class TypeDescription;
} // namespace Engine

// Authored fields that name a resource without loading it along with their owner. None when nothing lies there.

struct TextAssetResource {
    std::string path;

    std::optional<std::string> TextAsset() const;

    static void Describe(Engine::TypeDescription<TextAssetResource>& type);
};

struct TextureResource {
    std::string path;

    Engine::Ref<Engine::Texture> GetTexture() const;

    static void Describe(Engine::TypeDescription<TextureResource>& type);
};
