#pragma once

#include "engine/core/Event.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"

#include <optional>
#include <vector>

namespace Engine {
class UiRect;
struct Finger;
} // namespace Engine

class JoystickVisuals;

/// A joystick that appears wherever a finger touches free screen and follows that finger until it goes up. Of the
/// fingers that are down already, the first that drags steers, from where it lay; one that rests leaves it to others.
class JoystickController final : public Engine::Component {
public:
    /// Whether the mouse steers as a finger does.
    static inline bool TouchSimulationAllowedInEditor = true;

    Engine::Handle<JoystickVisuals> joystickVisuals;
    /// The largest length of the movement value; 1 is the ring's edge.
    float maxExtendedRange = 1.0f;
    /// What the joystick is placed on.
    Engine::Handle<Engine::UiRect> canvasRectTransform;
    /// Of the ring, in canvas units.
    Engine::Vector2 joystickSize = {256.0f, 256.0f};

    /// x to the right, y up the screen; length 1 at the ring's edge.
    Engine::Vector2 MovementValue() const { return movementValue; }
    bool IsInputEnabled() const { return isInputAllowed; }
    bool HasActiveTouch() const { return movementFinger.has_value(); }

    Engine::Event<>& JoystickShown() { return joystickShown; }
    /// Also raised when none was shown.
    Engine::Event<>& JoystickHidden() { return joystickHidden; }

    /// Nobody steers until it is allowed.
    void AllowInput() { isInputAllowed = true; }
    void BlockInput();
    /// Lets go of the finger.
    void Stop(); // NOLINT(bugprone-virtual-near-miss): nothing to do with `Step`

    void Enabled() override;
    void Start() override;
    void Disabled() override;

    static void Describe(Engine::TypeDescription<JoystickController>& type);

private:
    struct FreeFinger {
        int id;
        Engine::Vector2 start; // maybe on a button that was switched off then
        Engine::Vector2 restingPlace; // where it lay when it could begin to steer
    };

    Engine::Vector2 ScreenPositionToAnchoredPosition(Engine::Vector2 screenPosition) const;
    void SteerWith(const FreeFinger& finger);
    void OnFingerDown(const Engine::Finger& finger);
    void OnFingerMoved(const Engine::Finger& finger);
    void OnFingerUp(const Engine::Finger& finger);

    bool isInputAllowed = false;
    std::vector<FreeFinger> freeFingers; // all that went down where no view was, or before this was enabled
    std::optional<int> movementFinger;
    Engine::Vector2 movementValue;
    Engine::Event<> joystickShown;
    Engine::Event<> joystickHidden;
    Engine::Subscription fingerDown;
    Engine::Subscription fingerMoved;
    Engine::Subscription fingerUp;
};
