#pragma once

#include "content/authoring/LevelPilot.h"
#include "engine/core/Ref.h"

#include <optional>

namespace Client::Quarlow {

/// A `LevelPilot` with a finger on the screen: plays the level that is running through the joystick, as a player does.
/// One for each level.
class TouchPilot {
public:
    /// Whether a level is running and takes touches.
    static bool CanSteer();
    /// None when no level is running, or nothing is left in it.
    static Engine::Ref<KorvaneModules::Quarlow::ILevelPlayServices> RunningLevel();

    /// Once before each frame. False, with the finger lifted, while there is nothing to steer.
    bool Steer();
    void LetGo();

private:
    LevelPilot pilot;
    std::optional<Engine::Vector2> finger;
};

} // namespace Client::Quarlow
