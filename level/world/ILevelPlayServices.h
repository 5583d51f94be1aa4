#pragma once

#include "level/records/LevelEnumerations.h"

namespace Client {
class IInGameTutorialRunner;
namespace Quarlow {
class ILevelGoals;
} // namespace Quarlow
} // namespace Client

namespace KorvaneModules::Quarlow {

class IBoosters;
class IHole;
class IHoleSizeProgression;
class ILevelCameras;
class ILevelTime;
class IWorld;

/// The services of the level being played, through which everything that lives only as long as the level reaches the
/// rest of it. The references are good until `TearDown`. Across a wait keep a `Ref` to the services and ask again.
class ILevelPlayServices {
public:
    virtual ~ILevelPlayServices() = default;

    virtual IWorld& World() = 0;
    virtual ILevelTime& Time() = 0;
    virtual IHole& Hole() = 0;
    virtual IHoleSizeProgression& HoleSizeProgression() = 0;
    virtual ILevelCameras& Cameras() = 0;
    /// Shared by all levels.
    virtual IBoosters& Boosters() = 0;
    virtual ::Client::IInGameTutorialRunner& InGameTutorialRunner() = 0;
    virtual ::Client::Quarlow::ILevelGoals& LevelGoals() = 0;
    virtual LevelType GetLevelType() const = 0;
    /// Ends the level's world.
    virtual void TearDown() = 0;
};

} // namespace KorvaneModules::Quarlow
