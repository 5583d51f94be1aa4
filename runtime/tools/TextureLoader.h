#pragma once

#include "engine/core/Ref.h"

#include <string>

namespace Engine {
class Texture;
}

namespace KorvaneModules::RuntimeTools {

/// For pictures that are no content of the game. Main thread only.
class ITextureLoader {
public:
    virtual ~ITextureLoader() = default;
    /// PNG or JPEG. Throws an `Engine::FileError` that names a file which is missing or no such picture.
    virtual Engine::Ref<Engine::Texture> LoadTexture(const std::string& filePath, bool mipMapsEnabled) const = 0;
};

class TextureLoader final : public ITextureLoader {
public:
    Engine::Ref<Engine::Texture> LoadTexture(const std::string& filePath, bool mipMapsEnabled) const override;
};

} // namespace KorvaneModules::RuntimeTools
