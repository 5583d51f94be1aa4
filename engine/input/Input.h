#pragma once

#include "engine/core/Event.h"
#include "engine/math/Vector2.h"

#include <memory>
#include <vector>

namespace Engine {

enum class Key {
    Left,
    Right,
    Up,
    Down,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    Space,
    Enter,
    Escape,
    Backspace,
    Tab,
    Shift,
    Control,
    Count
};

struct Finger {
    int id = 0;
    Vector2 position; // pixels from the bottom left
    bool cancelled = false; // only at the end of a touch: it was taken away
    bool isSimulated = false; // only at its beginning: it is the mouse
};

enum class FingerChange { Down, Moved, Up };

struct FingerNotice {
    FingerChange change;
    Finger finger;
};

/// Something in front of the whole game that takes all input for itself.
class IModalInput {
public:
    virtual ~IModalInput() = default;

    virtual void Touch(const FingerNotice& notice) = 0;
    virtual void KeyDown(Key key) = 0;
};

/// Touches and keys. What changed holds for the whole frame, its physics steps included. Main thread only.
/// A press that ends within the frame in which it began is held for that frame; its release comes with the next one.
class Input {
public:
    Input();
    ~Input();

    static Input& Current();

    // Finger notices; several fingers at once unless multi-touch is off. The mouse acts as finger 0.
    static Event<const Finger&>& FingerDown();
    static Event<const Finger&>& FingerMoved();
    static Event<const Finger&>& FingerUp();
    /// Whether the notices above are raised, on unless switched off; everything else works either way.
    static void SetFingerTracking(bool on);
    static void SetMultiTouch(bool on);
    /// All of this frame, in order.
    static const std::vector<FingerNotice>& FingerNotices();
    static int TouchCount();
    /// All that are down, in the order in which they came, where they lie now.
    static const std::vector<Finger>& Touches();
    /// Primary button or first touch.
    static bool IsPointerHeld();
    static bool PointerWentDown();
    /// In pixels; stays where the last touch was, and follows a mouse that isn't pressed.
    static Vector2 PointerPosition();

    static bool IsHeld(Key key);
    static bool WentDown(Key key);
    /// Any key or pointer.
    static bool AnythingWentDown();

    /// -1..1 from the arrow keys and A, D (horizontal), S, W (vertical).
    static float HorizontalAxis();
    static float VerticalAxis();

    // From the window, a script or a test; they take effect with the next frame.
    void PostFingerDown(int id, Vector2 position, bool isSimulated = false);
    void PostFingerMove(int id, Vector2 position);
    void PostFingerUp(int id, Vector2 position, bool cancelled = false);
    void PostKey(Key key, bool down);
    /// The window lost the focus: keys are let go, touches taken away.
    void CancelAll();

    /// Called by the application: takes over what was posted and raises the notices.
    void RunFrame();
    /// In place of `RunFrame`: what was posted goes to `modal`, and the game loses the touches and keys that it held.
    void RunModalFrame(IModalInput& modal);

private:
    struct State;
    std::unique_ptr<State> state;
};

} // namespace Engine
