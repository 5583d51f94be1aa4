/*
 * Adds the types for tags, asset models and hashing marks to the engine's type module in one call.
 */
#include "assets/AssetTypes.h"

#include "assets/loading/AssetHashing.h"
#include "assets/loading/AssetModelManifest.h"
#include "assets/loading/TagsAsset.h"
#include "assets/loading/TagsDatabase.h"
#include "engine/types/TypeModule.h"

using namespace KorvaneModules::AssetModels;
using namespace KorvaneModules::AssetTags;

void RegisterAssetDescriptionTypes(Engine::TypeModule& module)
{
    module.Add<TagCategoryAssetBase, ColorTags, ThemeTags, TagsSet, TagsDefinition, TagsAsset, TagsDatabase>();
    // The two enums go in beside the method and manifest types whose stored fields use them.
    module.Add<AssetSourceType, AssetUsageType, AssetModelMethod, AssetModelManifest>();
    module.Add<KorvaneModules::AssetHashing::ForceNewHash>();
}
