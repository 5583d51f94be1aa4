#include "runtime/tools/AssetPathUtility.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::RuntimeTools {

std::string AssetPathUtility::AssetPathToResourcePath(std::string_view assetPath)
{
    constexpr std::string_view Root = "Resources/";
    const size_t root = assetPath.find(Root);
    if (root == std::string_view::npos)
        throw std::invalid_argument("The asset doesn't lie below Resources/: " + std::string(assetPath));
    const std::string_view below = assetPath.substr(root + Root.size());
    return std::string(below.substr(0, below.rfind('.')));
}

std::string AssetPathUtility::AssetPathToUniqueIdentifier(std::string_view assetPath)
{
    std::string identifier(assetPath.substr(0, assetPath.rfind('.')));
    std::ranges::replace_if(identifier, [](char c) { return c == '/' || c == '\\' || c == ':'; }, '_');
    return identifier;
}

} // namespace KorvaneModules::RuntimeTools
