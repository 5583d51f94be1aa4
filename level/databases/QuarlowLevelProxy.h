#pragma once

#include "level/databases/QuarlowLevel.h"
#include "level/session/ILevelProxy.h"

#include <string_view>

namespace KorvaneModules::LevelAssetFramework {
class ILevelAssetDatabase;
}

namespace Client::Quarlow {

/// A level of a database with the reason for which it is played. Holds the level loaded, whatever becomes of the
/// database meanwhile.
class QuarlowLevelProxy final : public KorvaneModules::LevelAbstractions::ILevelProxy {
public:
    using ILevelLocationData = KorvaneModules::LevelAbstractions::ILevelLocationData;

    /// An index beyond the ends of the database means its first or last level: indexes come from other devices and
    /// outlive databases.
    QuarlowLevelProxy(int index, std::string_view flowContext,
        KorvaneModules::LevelAssetFramework::ILevelAssetDatabase& database, bool isLooping = false);

    /// See `LevelFlowContext`.
    const std::string& FlowContext() const { return flowContext; }

    int Index() const override { return index; }
    int HumanNumber() const override { return index + 1; }
    const std::string& LevelType() const override { return levelType; }
    const std::string& Difficulty() const override { return difficulty; }
    Ref<ILevelLocationData> LocationData() const override { return locationData; }
    bool HasTutorial() const override { return false; }
    bool IsLooping() const override { return isLooping; }
    // Always empty.
    const std::string& ContentHash() const override { return nothing; }
    const std::string& LevelAssetName() const override { return nothing; }
    const std::string& TrackId() const override { return nothing; }
    const std::string& DisplayName() const override { return nothing; }

protected:
    Ref<KorvaneModules::LevelAssetFramework::ILevelAsset> LevelAsset() const override { return level; }

private:
    const std::string nothing;
    const std::string flowContext;
    Ref<ILevelLocationData> locationData;
    int index = 0;
    Ref<KorvaneModules::Quarlow::QuarlowLevel> level;
    std::string levelType;
    std::string difficulty;
    const bool isLooping;
};

} // namespace Client::Quarlow
