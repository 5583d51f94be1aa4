/*
 * Owns the parts of the engine and runs them from start to shutdown. Run calls RunOnce until the
 * application has ended, and RunOnce either steps a whole frame or, while paused, only reads the
 * window's events. Quit merely leaves a wish, which is carried out by End after a frame, and the
 * destructor then takes the parts down. One application can exist at a time, and the static
 * methods reach it through currentApplication.
 */
#include "engine/Application.h"

#include "engine/DeveloperView.h"
#include "engine/EndHooks.h"
#include "engine/FramePhases.h"
#include "engine/StartHooks.h"
#include "engine/animation/internal/Animations.h"
#include "engine/audio/Audio.h"
#include "engine/core/FramePacer.h"
#include "engine/core/Guard.h"
#include "engine/core/MainThread.h"
#include "engine/core/QuitSignals.h"
#include "engine/core/Workers.h"
#include "engine/crash/CrashSdk.h"
#include "engine/device/DeviceFacts.h"
#include "engine/device/Java.h"
#include "engine/device/Screen.h"
#include "engine/device/TrackingPrompt.h"
#include "engine/device/Window.h"
#include "engine/device/internal/Alerts.h"
#include "engine/device/internal/StandInPhone.h"
#include "engine/input/Input.h"
#include "engine/math/Random.h"
#include "engine/net/WebRequest.h"
#include "engine/physics/Physics.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "engine/ui/UserInterface.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

namespace Engine {

namespace {

// Caps a measured frame, so that a stall of 2 seconds moves the game on by a third of a second and
// not by one huge step.
constexpr float LongestFrame = 1.0f / 3.0f;

Application* currentApplication = nullptr;

// Goes through the classes of all modules and calls each hook of the given kind. Each call is
// guarded on its own, so one that fails doesn't keep the rest from running.
template <class Hook> void RunHooks()
{
    for (const auto& module : Types::Modules()) {
        for (const auto& info : module->Classes()) {
            for (const Hook* const hook : info->Attributes<Hook>())
                Guard::Run(hook->call);
        }
    }
}

} // namespace

/// In the order in which they start; they end the other way round.
struct Application::Parts {
    explicit Parts(const ApplicationSettings& settings)
        : window(OpenWindow(settings))
        , renderer(settings.quality, window != nullptr)
        , audio(settings.withSound)
    {
    }
    static std::unique_ptr<Window> OpenWindow(const ApplicationSettings& settings)
    {
        // Set before the window is made, and also when there is none, so the screen has a size
        // either way.
        Screen::SetSize(settings.width, settings.height);
        Screen::SetNotch(settings.notch);
        if (settings.display == ApplicationSettings::Display::None)
            return nullptr;
        // Matters only for a visible window, as an offscreen one has its own kind.
        const WindowKind visible = settings.keepsSize ? WindowKind::Stretched : WindowKind::Visible;
        const bool isVisible = settings.display == ApplicationSettings::Display::Window;
        return std::make_unique<Window>(
            isVisible ? visible : WindowKind::Offscreen, settings.title, settings.width, settings.height);
    }

    // The events stand first and so die last, after the parts whose handlers may be subscribed to
    // them.
    Event<> quitting;
    Event<bool> focusChanged;
    // Is given the event above, so it has to stay below it.
    StandInPhone::Activity activity{focusChanged};
    std::vector<std::function<void()>> endOfFrame;

    Preferences preferences;
    std::unique_ptr<Window> window;
    Renderer renderer;
    Audio audio;
    Input input;
    Physics physics;
    Animations animations;
    UserInterface userInterface;
    Alerts alerts;
#if QUARLOW_DEVELOPMENT
    DeveloperView developerView;
#endif
    Resources resources;
    // Last, so the scene starts when all other parts stand. It is optional because the destructor
    // ends it ahead of them.
    std::optional<Scene> scene{std::in_place};
};

Application::Application(const ApplicationSettings& settings)
    : settings(settings)
{
    // Checked before the restarts below, which would pull the shared state from under the running
    // application.
    if (currentApplication)
        throw std::logic_error("There is an application already");
    Guard::WatchUncaught();
    ClockControl::Restart(settings.time);
    MainThread::Restart();
    Layers::Restart();
    DeviceFacts::Restart();
    Java::Restart();
    TrackingPrompt::Restart();
    if (settings.seed)
        Random::Seed(*settings.seed);
    else
        Random::SeedFromClock();
    // Built only after the clock, the random numbers and the other shared state have been reset,
    // so the parts start from fresh values.
    parts = std::make_unique<Parts>(settings);
    currentApplication = this;
    // Comes after currentApplication is set, so that hooks can already reach the application.
    RunHooks<ResetHook>();
}

Application::~Application()
{
    // The old value tells whether End has already run, and with it the handlers for quitting.
    const bool hasQuit = std::exchange(hasEnded, true); // What dies now needn't tidy up for a next frame.
    WebRequest::Shutdown(); // First: a worker may be waiting for an answer.
    Workers::Shutdown();
    parts->scene.reset();
    Workers::Shutdown(); // What the last callbacks began.
    EndHooks::Run();
    if (hasQuit)
        Preferences::Save(); // Again: what dies last may have set something.
    parts.reset();
    CrashSdk::End(hasQuit);
    // Cleared only after the parts are gone, so that Current still answers while they die.
    currentApplication = nullptr;
    // Takes back the shutdown above, or another application in the same process couldn't make
    // requests.
    WebRequest::Resume();
    ClockControl::Restart(nullptr);
}

Application& Application::Current()
{
    if (!currentApplication)
        ThrowNone(typeid(Application));
    return *currentApplication;
}

Application* Application::CurrentOrNull()
{
    return currentApplication;
}

float Application::NextFrameTime()
{
    const double now = Clock::RealTime();
    // Subtracted in double precision and narrowed afterwards, so that frame times stay exact
    // however long the clock has run.
    const double sinceLast = now - lastFrameAt;
    // Noted on a first frame as well, so the second has something to measure from. With a target
    // rate of 60 the first one counts as 1/60 second.
    lastFrameAt = now;
    // After a start or a return from the background there is no last frame to measure from.
    if (std::exchange(isFirstFrame, false))
        return 1.0f / static_cast<float>(std::max(Clock::TargetFrameRate(), 1));
    return std::min(static_cast<float>(sinceLast), LongestFrame);
}

// Runs one frame in a fixed order: input, physics steps, updates, effects, late updates, layout,
// drawing and clean-up. An event marks the end of each phase for those who hook into it. A frame
// time that is passed in replaces the measured one and isn't capped, though the time scale applies
// to both.
void Application::StepFrame(std::optional<float> frameTime)
{
    Scene& scene = *parts->scene;
    Event<FramePhase>& ended = FramePhases::Ended();

    if (Clock::FrameNumber() == 0)
        RunHooks<FirstSceneHook>();
    ClockControl::BeginFrame((frameTime ? *frameTime : NextFrameTime()) * Clock::TimeScale());
    MainThread::RunPosted();

    if (parts->window)
        parts->window->ReadEvents();
    if (isPaused) // Since a moment ago: what should last is written, nothing may change any more.
        return;
    if (parts->alerts.Front())
        parts->input.RunModalFrame(parts->alerts);
    else
        parts->input.RunFrame();
    parts->userInterface.RouteTouches();
    scene.RunDueStarts();
    ended.Raise(FramePhase::Input);

    // Runs no step, one or several, until physics has caught up with the frame. During each pass
    // the clock is set to the length of a step.
    for (int stepsMade = 0; parts->physics.IsStepDue(stepsMade); ++stepsMade) {
        const ClockControl::StepScope step(Physics::StepLength());
        scene.RunSteps();
        ended.Raise(FramePhase::Steps);
        parts->physics.Step();
        scene.RunDueStarts();
        ended.Raise(FramePhase::Physics);
    }

    // Each round of updates is followed by the due starts, so that objects made in one round have
    // started before the next.
    scene.RunEarlyUpdates();
    scene.RunDueStarts();
    scene.RunUpdates();
    scene.RunDueStarts();
    ended.Raise(FramePhase::Updates);

    parts->animations.Advance(Clock::FrameTime());
    parts->renderer.AdvanceParticles(Clock::FrameTime());
    parts->audio.Advance(Clock::FrameTime());
    ended.Raise(FramePhase::Effects);

    scene.RunLateUpdates();
    scene.RunDueStarts();
    parts->preferences.WriteIfDue();
    ended.Raise(FramePhase::LateUpdates);

    // Guarded by itself, so that an error in the layout doesn't cost the frame its drawing.
    Guard::Run([this] { parts->userInterface.Layout(); });
#if QUARLOW_DEVELOPMENT
    parts->developerView.RunFrame();
#endif
    ended.Raise(FramePhase::Layout);
    parts->renderer.DrawCameras();
    if (parts->window)
        parts->window->ShowPicture();
    ended.Raise(FramePhase::Drawing);

    // Empties the list before running it. An action that calls AtEndOfFrame again thus lands in
    // the new list, for the next frame, and doesn't change the one being walked.
    const std::vector<std::function<void()>> endOfFrame = std::exchange(parts->endOfFrame, {});
    for (const std::function<void()>& action : endOfFrame)
        Guard::Run(action);

    scene.BuryDead();
    ended.Raise(FramePhase::CleanUp);
    // Only after the clean-up, so a wish to quit from anywhere in the frame still lets that frame
    // finish.
    if (quitAsked && !hasEnded)
        End();
}

void Application::RunOnce(std::optional<float> frameTime)
{
    // Adds to the flag and never clears it, so a wish from Quit isn't lost when no signal has
    // come.
    quitAsked |= QuitSignals::HaveArrived();
    if (!isPaused) {
        // An error of the frame itself, not of a callback: the next one may fare better.
        Guard::Run([this, frameTime] { StepFrame(frameTime); });
        return;
    }
    if (parts->window)
        parts->window->ReadEvents();
    // No frame is stepped during a pause, so the wish to quit has to be answered here.
    if (quitAsked && !hasEnded)
        End();
}

void Application::Run()
{
    FramePacer pacer;
    while (!hasEnded) {
        RunOnce();
        // The fast setting skips the wait between frames, but not in a pause, where the loop would
        // only burn time.
        if (!settings.fast || isPaused)
            pacer.Wait(Clock::TargetFrameRate());
    }
}

void Application::Quit()
{
    Current().quitAsked = true;
}

void Application::End()
{
    hasEnded = true;
    QuitSignals::Answer();
    parts->alerts.Close();
    // Each handler is guarded by itself, so one that fails doesn't keep the others from hearing of
    // the end.
    parts->quitting.RaiseEach([](const auto& handler) { Guard::Run(handler); });
    parts->scene->RunQuit();
    // After the handlers and the scene, so that what they set on quitting is written too.
    Preferences::Save();
    WebRequest::Shutdown();
    Workers::Shutdown();
}

Event<>& Application::Quitting()
{
    return Current().parts->quitting;
}

void Application::SetPaused(bool paused)
{
    // A repeated call changes nothing, so the scene and the audio hear of each change once.
    if (isPaused == paused)
        return;
    isPaused = paused;
    parts->audio.SetPaused(paused);
    parts->scene->RunPaused(paused);
    if (paused) {
        Preferences::Save();
    } else {
        // Otherwise the time away would count as a frame: ten minutes in the background would move
        // the game on by the full cap.
        isFirstFrame = true;
        parts->activity.Return();
    }
}

Event<bool>& Application::FocusChanged()
{
    return Current().parts->focusChanged;
}

void Application::AtEndOfFrame(std::function<void()> action)
{
    // Runs in this frame if it is added before the list is emptied after drawing, otherwise in the
    // next.
    Current().parts->endOfFrame.push_back(std::move(action));
}

} // namespace Engine
