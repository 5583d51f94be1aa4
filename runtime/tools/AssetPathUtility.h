#pragma once

#include <string>
#include <string_view>

namespace KorvaneModules::RuntimeTools {

/// Other names for "Assets/Game/Resources/Views/Main.asset".
class AssetPathUtility {
public:
    /// "Views/Main". Throws for a path that isn't below "Resources/".
    static std::string AssetPathToResourcePath(std::string_view assetPath);
    /// "Assets_Game_Resources_Views_Main"
    static std::string AssetPathToUniqueIdentifier(std::string_view assetPath);
};

} // namespace KorvaneModules::RuntimeTools
