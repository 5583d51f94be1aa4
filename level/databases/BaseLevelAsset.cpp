/*
 * Holds a level as JSON text and decodes it when it is first asked for.
 */
#include "level/databases/BaseLevelAsset.h"

#include "engine/types/TypeDescription.h"
#include "runtime/json/JsonSerializer.h"

namespace KorvaneModules::LevelAssetFramework {

Ref<const LevelData> BaseLevelAsset::GetLevelData()
{
    // A decode that gave nothing leaves this null, so the next call tries again.
    if (!levelDataObjects)
        levelDataObjects = DeserializeSafely(levelDataJSON);
    return levelDataObjects;
}

Ref<LevelData> BaseLevelAsset::DeserializeSafely(std::string_view json)
{
    // Empty text is not valid JSON, so it has to bypass the decoder.
    return json.empty() ? MakeRef<LevelData>() : JsonSerializer::Decode<LevelData>(json);
}

void BaseLevelAsset::Describe(TypeDescription<BaseLevelAsset>& type)
{
    type.Is<Engine::DataAsset, ILevelAsset, ISerializableLevel>()
        .Stored<&BaseLevelAsset::levelDataJSON>("levelDataJSON")
        .Stored<&BaseLevelAsset::contentHash>("contentHash");
}

} // namespace KorvaneModules::LevelAssetFramework
