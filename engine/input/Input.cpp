/*
 * Collects touches and keys as they are posted and applies them once a frame, so that the answers
 * to the game's questions hold from one `RunFrame` to the next. `RunFrame` clears what belonged to
 * the last frame, then hands the queue to `State::Take`, which updates touches, pointer and keys
 * and raises the finger events. A release that would end a press in the frame of its beginning is
 * put back for the next one. While something modal is in front, `RunModalFrame` gives it the queue
 * and lets the game see a cancellation instead.
 */
#include "engine/input/Input.h"

#include "engine/core/Guard.h"
#include "engine/core/NoneError.h"

#include <algorithm>
#include <bitset>
#include <utility>

namespace Engine {

namespace {

Input* currentInput = nullptr;

constexpr size_t KeyCount = static_cast<size_t>(Key::Count);

struct Posted {
    enum class Kind { FingerDown, FingerMove, FingerUp, KeyDown, KeyUp, CancelAll };

    Kind kind;
    Finger finger;
    Key key = Key::Count;

    bool IsRelease() const { return kind == Kind::FingerUp || kind == Kind::KeyUp; }
    // Tells whether two entries come from the same key or the same finger; a key and a finger
    // never match, whatever their numbers.
    bool HasSameSource(const Posted& other) const
    {
        const bool isKey = kind == Kind::KeyDown || kind == Kind::KeyUp;
        const bool isOtherKey = other.kind == Kind::KeyDown || other.kind == Kind::KeyUp;
        return isKey == isOtherKey && (isKey ? key == other.key : finger.id == other.finger.id);
    }
};

} // namespace

struct Input::State {
    Event<const Finger&> fingerDown;
    Event<const Finger&> fingerMoved;
    Event<const Finger&> fingerUp;
    bool isTracking = true;
    bool isMultiTouch = true;

    std::vector<Posted> posted;
    std::vector<Finger> touches; // in the order in which they began
    std::vector<FingerNotice> notices; // of this frame
    Vector2 pointerPosition;
    bool pointerWentDown = false;
    std::bitset<KeyCount> held;
    std::bitset<KeyCount> wentDown;

    bool WentDownInThisFrame(const Posted& one) const
    {
        // Fingers have no set of their own for this, so their presses are found among the notices
        // of the frame.
        if (one.kind == Posted::Kind::KeyUp)
            return wentDown[static_cast<size_t>(one.key)];
        return std::any_of(notices.begin(), notices.end(), [&](const FingerNotice& notice) {
            return notice.change == FingerChange::Down && notice.finger.id == one.finger.id;
        });
    }

    void Notify(FingerChange change, const Finger& finger)
    {
        // Stored before the events are raised and also with tracking off: `FingerNotices` and the
        // delayed release depend on it, and a handler already finds its own notice there.
        notices.push_back({change, finger});
        if (!isTracking)
            return;
        const Event<const Finger&>& event = change == FingerChange::Down ? fingerDown
            : change == FingerChange::Moved                              ? fingerMoved
                                                                         : fingerUp;
        event.RaiseEach([](const auto& handler) { Guard::Run(handler); }, finger);
    }

    void Take(const Posted& one)
    {
        const auto touch = std::find_if(
            touches.begin(), touches.end(), [&](const Finger& finger) { return finger.id == one.finger.id; });
        // With no touches, `begin` and `end` are equal, so this is true as well. An unknown finger
        // beside others that are down is not the first.
        const bool isFirst = touch == touches.begin();
        switch (one.kind) {
        case Posted::Kind::FingerDown:
            // A finger that is already down is not counted twice. With multi-touch off a second
            // finger is dropped here, and its moves and release then find no touch and are dropped
            // too.
            if (touch != touches.end() || (!isMultiTouch && !touches.empty()))
                return;
            if (touches.empty()) {
                pointerPosition = one.finger.position;
                pointerWentDown = true;
            }
            touches.push_back(one.finger);
            Notify(FingerChange::Down, one.finger);
            return;
        case Posted::Kind::FingerMove:
            if (isFirst) // Also when nothing is pressed: the mouse hovers.
                pointerPosition = one.finger.position;
            if (touch == touches.end() || touch->position == one.finger.position)
                return;
            touch->position = one.finger.position;
            Notify(FingerChange::Moved, one.finger);
            return;
        case Posted::Kind::FingerUp:
            if (touch == touches.end())
                return;
            if (isFirst)
                pointerPosition = one.finger.position;
            // Removed before the notice, so a handler sees the touches without this finger. The
            // next finger in order becomes the first, and the pointer jumps to it when it moves.
            touches.erase(touch);
            Notify(FingerChange::Up, one.finger);
            return;
        case Posted::Kind::KeyDown:
            // A key that is reported down again while held, as by key repeat, is not a new press.
            if (!held[static_cast<size_t>(one.key)])
                wentDown.set(static_cast<size_t>(one.key));
            held.set(static_cast<size_t>(one.key));
            return;
        case Posted::Kind::KeyUp:
            held.reset(static_cast<size_t>(one.key));
            return;
        case Posted::Kind::CancelAll:
            held.reset();
            // The touches are emptied before the first notice: handlers already find none, and the
            // loop runs over its own list.
            for (Finger finger : std::exchange(touches, {})) {
                finger.cancelled = true;
                Notify(FingerChange::Up, finger);
            }
            return;
        }
    }
};

Input::Input()
    : state(std::make_unique<State>())
{
    currentInput = this;
}

Input::~Input()
{
    currentInput = nullptr;
}

Input& Input::Current()
{
    if (!currentInput)
        ThrowNone(typeid(Input));
    return *currentInput;
}

Event<const Finger&>& Input::FingerDown()
{
    return Current().state->fingerDown;
}

Event<const Finger&>& Input::FingerMoved()
{
    return Current().state->fingerMoved;
}

Event<const Finger&>& Input::FingerUp()
{
    return Current().state->fingerUp;
}

void Input::SetFingerTracking(bool on)
{
    Current().state->isTracking = on;
}

void Input::SetMultiTouch(bool on)
{
    Current().state->isMultiTouch = on;
}

const std::vector<FingerNotice>& Input::FingerNotices()
{
    return Current().state->notices;
}

int Input::TouchCount()
{
    return static_cast<int>(Current().state->touches.size());
}

const std::vector<Finger>& Input::Touches()
{
    return Current().state->touches;
}

bool Input::IsPointerHeld()
{
    return !Current().state->touches.empty();
}

bool Input::PointerWentDown()
{
    return Current().state->pointerWentDown;
}

Vector2 Input::PointerPosition()
{
    return Current().state->pointerPosition;
}

bool Input::IsHeld(Key key)
{
    // `Key::Count` is no key and would lie outside the bitset.
    return key < Key::Count && Current().state->held[static_cast<size_t>(key)];
}

bool Input::WentDown(Key key)
{
    return key < Key::Count && Current().state->wentDown[static_cast<size_t>(key)];
}

bool Input::AnythingWentDown()
{
    const State& state = *Current().state;
    return state.wentDown.any() || std::any_of(state.notices.begin(), state.notices.end(), [](const auto& notice) {
        return notice.change == FingerChange::Down;
    });
}

float Input::HorizontalAxis()
{
    // Opposite directions cancel out to 0, and two keys for the same one count once: Right with D
    // is 1, not 2.
    return static_cast<float>(IsHeld(Key::Right) || IsHeld(Key::D))
        - static_cast<float>(IsHeld(Key::Left) || IsHeld(Key::A));
}

float Input::VerticalAxis()
{
    return static_cast<float>(IsHeld(Key::Up) || IsHeld(Key::W))
        - static_cast<float>(IsHeld(Key::Down) || IsHeld(Key::S));
}

void Input::PostFingerDown(int id, Vector2 position, bool isSimulated)
{
    state->posted.push_back({Posted::Kind::FingerDown, {id, position, false, isSimulated}});
}

void Input::PostFingerMove(int id, Vector2 position)
{
    state->posted.push_back({Posted::Kind::FingerMove, {id, position}});
}

void Input::PostFingerUp(int id, Vector2 position, bool cancelled)
{
    state->posted.push_back({Posted::Kind::FingerUp, {id, position, cancelled}});
}

void Input::PostKey(Key key, bool down)
{
    if (key < Key::Count)
        state->posted.push_back({down ? Posted::Kind::KeyDown : Posted::Kind::KeyUp, {}, key});
}

void Input::CancelAll()
{
    state->posted.push_back({Posted::Kind::CancelAll, {}});
}

void Input::RunFrame()
{
    state->notices.clear();
    state->wentDown.reset();
    state->pointerWentDown = false;

    // What a finger or key did after a release that has to wait waits too, so that its order stays.
    std::vector<Posted> later;
    // The queue is taken out first, so what a handler posts during the loop waits for the next
    // frame.
    for (const Posted& one : std::exchange(state->posted, {})) {
        // Down, up, down, up of one finger in a single frame: the first down is taken and the rest
        // waits. The next frame takes the up and the second down, and the last up comes in the
        // frame after. Cancelled releases don't start such a wait, and `CancelAll` waits behind
        // anything that does.
        const bool mustWait = std::any_of(later.begin(), later.end(), [&](const Posted& waiting) {
            return one.kind == Posted::Kind::CancelAll || one.HasSameSource(waiting);
        }) || (one.IsRelease() && !one.finger.cancelled && state->WentDownInThisFrame(one));
        if (mustWait)
            later.push_back(one);
        else
            state->Take(one);
    }
    // Put in front, because it is older than what handlers posted meanwhile.
    state->posted.insert(state->posted.begin(), later.begin(), later.end());
}

void Input::RunModalFrame(IModalInput& modal)
{
    // Taken out before `CancelAll`, so that `RunFrame` finds the cancellation alone and the game
    // sees nothing of the real input.
    const std::vector<Posted> posted = std::exchange(state->posted, {});
    CancelAll();
    RunFrame();
    // Moves, key releases and cancellations are not passed on. The release of a finger that the
    // game held before still reaches `modal`, without a press before it.
    for (const Posted& one : posted) {
        if (one.kind == Posted::Kind::FingerDown)
            modal.Touch({FingerChange::Down, one.finger});
        else if (one.kind == Posted::Kind::FingerUp)
            modal.Touch({FingerChange::Up, one.finger});
        else if (one.kind == Posted::Kind::KeyDown)
            modal.KeyDown(one.key);
    }
}

} // namespace Engine
