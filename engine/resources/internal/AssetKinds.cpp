/*
 * Links the kinds of files to their loaders and to the endings that are assets by themselves.
 * `Resources` walks the table to see what lies at a path, and looks up the "kind" of a JSON file
 * by name.
 */
#include "engine/resources/internal/AssetKinds.h"

#include <algorithm>

namespace Engine {

std::span<const AssetKind> AssetKinds()
{
    // Built at the first call and not changed later, so pointers into it stay valid.
    static const std::vector<AssetKind> kinds = {
        {"template", &LoadTemplate, {}},
        {"data", &LoadDataAsset, {}},
        {"layers", &LoadLayers, {}},
        {"constants", &LoadConstants, {}},
        {"text", &LoadJsonText, {}},
        {"mesh", &LoadMesh, {}},
        {"material", &LoadMaterial, {}},
        {"texture", &LoadTexture, {".png", ".jpg", ".jpeg"}},
        {"sprite", &LoadSprite, {}},
        {"font", &LoadTypeface, {".ttf", ".otf"}},
        {"sound", &LoadSound, {".wav", ".ogg"}},
        {"timeline", &LoadTimeline, {}},
        {"animator", &LoadAnimator, {}},
        {"skeleton", &LoadSkeleton, {}},
    };
    return kinds;
}

const AssetKind* FindAssetKind(std::string_view name)
{
    const auto kinds = AssetKinds();
    const auto found = std::find_if(kinds.begin(), kinds.end(), [name](const AssetKind& k) { return k.name == name; });
    return found == kinds.end() ? nullptr : &*found;
}

} // namespace Engine
