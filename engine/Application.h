#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Event.h"
#include "engine/render/Renderer.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace Engine {

struct ApplicationSettings {
    enum class Display { Window, Offscreen, None };

    std::string title = "Quarlow";
    Display display = Display::Window;
    int width = 540;
    int height = 1168;
    /// The screen has that size whatever becomes of the window.
    bool keepsSize = false;
    /// Pixels that a notch takes at the top.
    int notch = 0;
    Quality quality = Quality::Play;
    bool withSound = true;
    /// Never sleeps between frames.
    bool fast = false;
    /// None: the clock decides.
    std::optional<int32_t> seed;
    /// Null: the machine's time. Not owned.
    TimeSource* time = nullptr;
};

/// Owns all parts of the engine layer and runs the frame. One at a time in a process; a next one starts afresh.
class Application {
public:
    explicit Application(const ApplicationSettings& settings);
    /// Ends without the quit callbacks when `Quit` has not been carried out; nothing more is written.
    ~Application();

    static Application& Current();
    /// Null when there is none.
    static Application* CurrentOrNull();

    /// One whole frame. `frameTime` none: what the clock says.
    void StepFrame(std::optional<float> frameTime = std::nullopt);
    /// A frame or, in the background, only a look at the window and at whether to end.
    void RunOnce(std::optional<float> frameTime = std::nullopt);
    /// Frames at the target rate until the end.
    void Run();

    /// False only in tools that write content; there are none that run scenes.
    static constexpr bool IsPlaying() { return true; }
    static constexpr bool IsEditor() { return false; }

    /// Takes effect at the end of the frame; code after the call runs on.
    static void Quit();
    bool HasEnded() const { return hasEnded; }
    /// Once, before the quit callbacks.
    static Event<>& Quitting();

    /// To the background and back: no frames in between.
    void SetPaused(bool paused);
    bool IsPaused() const { return isPaused; }
    /// The window got or lost the focus.
    static Event<bool>& FocusChanged();

    // Accepted, without effect: loading never competes with play here, and the screen stays on while the game runs.
    static void SetLoadingPriority(int) { }
    static void SetProfilerMemoryLimit(int64_t) { }
    static void SetScreenSleepTimeout(int) { }

    /// Runs after the cameras of this frame have drawn, in order of asking.
    static void AtEndOfFrame(std::function<void()> action);

private:
    struct Parts;

    float NextFrameTime();
    void End();

    ApplicationSettings settings;
    std::unique_ptr<Parts> parts;
    double lastFrameAt = 0.0;
    bool isFirstFrame = true;
    bool quitAsked = false;
    bool hasEnded = false;
    bool isPaused = false;
};

} // namespace Engine
