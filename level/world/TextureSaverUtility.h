#pragma once

#include <string_view>

namespace Engine {
class Texture;
}

namespace KorvaneModules::Quarlow {

/// Where a scene editor puts pictures among its assets. The game has no such place, so here nothing happens.
class TextureSaverUtility {
public:
    static void SaveTextureAsPNG(const Engine::Texture& texture, std::string_view relativePath) { }
    static void SetAlphaIsTransparency(std::string_view assetPath) { }
    static void EnsureDirectoryExists(std::string_view filePath) { }
};

} // namespace KorvaneModules::Quarlow
