#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// On the root of what comes by itself, under a finger that may be busy with what lay there before: all that is below
/// it takes only presses that begin after it has stood for half a second. It counts from when it is enabled, and only
/// what the player can have seen: after a frame that hangs, all presses arrive that were made while it hung.
class HastyPressGuard final : public Component {
public:
    static constexpr double StandingSeconds = 0.5;

    /// Whether a press that begins now on this object is meant for it.
    static bool LetsPress(const SceneObject& pressed);

    /// Counts anew, for what has changed or is still coming; it stands after so many seconds.
    void Restart(double secondsUntilItStands = 0.0);

    void Enabled() override { Restart(); }
    void Update() override;

    static void Describe(TypeDescription<HastyPressGuard>& type);

private:
    // Seconds of real time, which runs on where the game's is stopped.
    double left = 0.0;
    double lastFrameAt = 0.0;
};

} // namespace Engine
