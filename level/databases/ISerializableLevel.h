#pragma once

#include "engine/core/Event.h"

namespace Engine {
class DataAsset;
}

namespace KorvaneModules::LevelAssetFramework {

/// A level as editing tools see it. They raise its events themselves, round saving and loading; the game never does.
class ISerializableLevel {
public:
    virtual ~ISerializableLevel() = default;

    virtual Engine::Event<>& OnAssetWillSerialize() = 0;
    virtual Engine::Event<>& OnAssetDeserialized() = 0;
    /// What there is to save.
    virtual Engine::DataAsset& Object() = 0;
};

} // namespace KorvaneModules::LevelAssetFramework
