/*
 * Joins a stored data asset with the interfaces for reading and serializing a level. The JSON text
 * and the hash are stored; the decoded level is a cache built from the text on demand.
 */
#pragma once

#include "engine/resources/DataAsset.h"
#include "level/databases/ILevelAsset.h"
#include "level/databases/ISerializableLevel.h"

#include <string_view>

namespace KorvaneModules::LevelAssetFramework {

class BaseLevelAsset : public Engine::DataAsset, public ILevelAsset, public ISerializableLevel {
public:
    // Changing the text does not touch a level that is already decoded; that one is served until
    // `AfterLoad` runs.
    std::string levelDataJSON;
    std::string contentHash;

    const std::string& ContentHash() const override { return contentHash; }
    const std::string& Name() const override { return DataAsset::Name(); }
    Ref<const LevelData> GetLevelData() override;
    Event<>& OnAssetWillSerialize() override { return assetWillSerialize; }
    Event<>& OnAssetDeserialized() override { return assetDeserialized; }
    DataAsset& Object() override { return *this; }
    // The text may be a new one after loading, so what was decoded from the former is dropped.
    void AfterLoad() override { levelDataObjects = nullptr; }

    /// An empty text is a level without features. None for a broken one.
    static Ref<LevelData> DeserializeSafely(std::string_view json);

    static void Describe(TypeDescription<BaseLevelAsset>& type);

private:
    Ref<LevelData> levelDataObjects;
    Event<> assetWillSerialize;
    Event<> assetDeserialized;
};

} // namespace KorvaneModules::LevelAssetFramework
