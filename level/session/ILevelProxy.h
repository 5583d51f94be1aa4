#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::LevelAssetFramework {
class ILevelAsset;
}

namespace KorvaneModules::LevelAbstractions {

/// Where a level comes from.
class ILevelLocationData {
public:
    virtual ~ILevelLocationData() = default;

    virtual const std::string& Identifier() const = 0;
    virtual const std::string& Name() const = 0;
    virtual int Revision() const = 0;
};

/// A level that can be played, and why it is: settled when the player starts it, and the same for its retries.
class ILevelProxy {
public:
    virtual ~ILevelProxy() = default;

    virtual const std::string& ContentHash() const = 0;
    /// Position in its database, from 0.
    virtual int Index() const = 0;
    /// The number that the player sees.
    virtual int HumanNumber() const = 0;
    virtual const std::string& LevelAssetName() const = 0;
    virtual const std::string& LevelType() const = 0;
    virtual const std::string& Difficulty() const = 0;
    virtual const std::string& TrackId() const = 0;
    virtual const std::string& DisplayName() const = 0;
    virtual bool HasTutorial() const = 0;
    /// Chosen by the loop after the last level: a win takes it off the loop and is no progress.
    virtual bool IsLooping() const = 0;
    virtual Ref<ILevelLocationData> LocationData() const = 0;
    /// None when the level is missing or of another class.
    template <class T> Ref<T> GetLevelAsset() const { return Engine::Cast<T>(LevelAsset()); }
    /// For games that number their kinds of level. This one names them, so it is always the default.
    template <class T> T GetLevelEnum() const { return T{}; }

protected:
    virtual Ref<LevelAssetFramework::ILevelAsset> LevelAsset() const = 0;
};

} // namespace KorvaneModules::LevelAbstractions
