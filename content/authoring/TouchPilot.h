#pragma once

#include "content/authoring/LevelPilot.h"
#include "engine/core/Ref.h"

#include <optional>

namespace Engine {
class Button;
}

namespace Client::Quarlow {

/// A `LevelPilot` with a finger on the screen: plays the level that is running through the joystick, as a player does.
/// Taps what a tutorial step asks for. One for each level.
class TouchPilot {
public:
    explicit TouchPilot(LevelPilot pilot = {});

    /// Whether a level is running and takes touches.
    static bool CanSteer();
    /// The button for which a step of the level's tutorial holds the player, or none.
    static Engine::Handle<Engine::Button> ButtonAskedFor();
    /// None when no level is running, or nothing is left in it.
    static Engine::Ref<KorvaneModules::Quarlow::ILevelPlayServices> RunningLevel();

    /// Once before each frame. False, with the finger lifted, while there is nothing to steer.
    bool Steer();
    void LetGo();

private:
    void Tap(const Engine::Button& button);

    LevelPilot pilot;
    std::optional<Engine::Vector2> finger;
};

} // namespace Client::Quarlow
