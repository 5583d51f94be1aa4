#pragma once

#include "engine/Application.h"
#include "engine/input/Input.h"
#include "engine/math/Vector2.h"
#include "engine/testing/LogWatch.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class SceneObject;

/// The whole engine layer in the test's process: no window, sound device, network or real clock, and a fresh folder for
/// the game's state. Several one after another leave no trace.
/// An error, failed assertion or exception in the log fails the test, unless the test expects it. So does a scene
/// object, component or subscription that was made while the host lived and outlives it: declare what holds them after
/// the host.
class TestHost : public LogWatch {
public:
    struct Options {
        /// Draws into memory with software OpenGL; slower.
        bool withPictures = false;
        int width = 540;
        int height = 1168;
        int32_t seed = 1;
        /// Empty: a new temporary folder, gone with the host.
        std::string home;
        /// Empty: the project's own content.
        std::string content;
    };

    TestHost();
    explicit TestHost(const Options& options);
    ~TestHost();

    /// One frame of 1/60 s, or of the given length. Work handed to other threads is done before it begins.
    /// After the end and while the application is paused, time passes without a frame.
    void Step();
    void Step(float seconds);
    /// In frames of 1/60 s.
    void Run(float seconds);
    /// False when the limit was reached first.
    bool RunUntil(const std::function<bool()>& condition, float limitSeconds);

    // Input, by finger and pixel from the bottom left.
    void TouchDown(Vector2 position, int finger = 0);
    void TouchMove(Vector2 position, int finger = 0);
    void TouchUp(Vector2 position, int finger = 0);
    /// Presses and releases in the middle of the object, through the real routing. Takes two frames.
    void Tap(SceneObject& object);
    void Press(Key key);
    void Release(Key key);
    void SetPaused(bool paused);
    /// Without the focus touches are taken away and keys let go.
    void SetFocused(bool focused);

    /// Without a frame, as while the device sleeps or the game is closed.
    void LetTimePass(double seconds);
    /// Turns the device's clock, which says 2026-01-01 12:00 UTC at the start and runs with the frames.
    void SetUtcTicks(int64_t ticks);
    /// Until the first time the machine doesn't tell how long it has been running.
    void StartMachine();
    /// What local time is ahead of UTC; 0 at the start.
    void SetLocalOffsetTicks(int64_t ticks);
    const std::string& Home() const;

    /// Ends as if killed: no quit callbacks, no last write. Then starts again on the same folder.
    void KillAndRestart();
    /// Ends in order, then starts again on the same folder.
    void QuitAndRestart();

private:
    struct State;
    std::unique_ptr<State> state;
};

} // namespace Engine
