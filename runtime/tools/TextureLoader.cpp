/*
 * Reads a picture file into a new texture.
 */
#include "runtime/tools/TextureLoader.h"

#include "engine/render/Texture.h"
#include "engine/storage/Files.h"

namespace KorvaneModules::RuntimeTools {

Engine::Ref<Engine::Texture> TextureLoader::LoadTexture(const std::string& filePath, bool mipMapsEnabled) const
{
    auto texture = Engine::MakeRef<Engine::Texture>(1, 1, mipMapsEnabled);
    // A file that was read but can't be decoded ends in an exception, so the half-made texture
    // never reaches the caller.
    if (!texture->Decode(Engine::Files::ReadBytes(filePath)))
        throw Engine::FileError(filePath + ": This is no PNG or JPEG picture");
    return texture;
}

} // namespace KorvaneModules::RuntimeTools
