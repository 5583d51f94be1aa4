/*
 * Runs an application inside a test, on a clock that moves when the test says so. State sets up
 * the folders, the network and the settings and then creates the application; Step finishes
 * outstanding work, advances the clock and runs one frame. The two restarts replace the
 * application but keep State, so its home folder and its clock carry over. What is alive is
 * counted before the first start and again after the last stop, and a surplus fails the test.
 */
#include "engine/testing/TestHost.h"

#include "engine/core/Handle.h"
#include "engine/core/MainThread.h"
#include "engine/core/SteppedTime.h"
#include "engine/core/Workers.h"
#include "engine/device/Screen.h"
#include "engine/net/Network.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"

#include <cmath>
#include <cstdlib>
#include <optional>
#include <stdexcept>

namespace Engine {

namespace {

constexpr float FrameLength = 1.0f / 60.0f;

std::string MakeTemporaryHome()
{
    // mkdtemp writes the name it chose over the X's, in this very string.
    std::string folder = "/tmp/quarlow-test-XXXXXX";
    if (!mkdtemp(folder.data()))
        throw std::runtime_error("No temporary folder for the test's state");
    return folder;
}

} // namespace

struct TestHost::State {
    explicit State(const Options& options)
        : options(options)
        , home(options.home.empty() ? MakeTemporaryHome() : options.home)
        , livingTargets(HandleTarget::LivingCount())
        , livingSubscriptions(Subscription::LivingCount())
    {
        Start();
    }

    ~State()
    {
        // What other threads still have to say belongs to this test.
        WebRequest::Shutdown();
        Workers::Finish();
        // After the workers, so that what they have posted is run too, while the application still
        // exists.
        MainThread::RunPosted();
        Stop();
        Folders::Restart();
        Network::SetReachability(std::nullopt);
        // A home that the test named stays, so that a later host can go on from it.
        if (options.home.empty())
            Files::DeleteFolder(home);
        CheckNothingIsLeft("scene objects, components or bodies", HandleTarget::LivingCount(), livingTargets);
        CheckNothingIsLeft("subscriptions", Subscription::LivingCount(), livingSubscriptions);
    }

    // Runs at each restart too, so a full disk or a reachability that the test had simulated is
    // undone by then.
    void Start()
    {
        Files::SimulateFullDisk(false);
        Folders::SetPersistent(home);
        if (!options.content.empty())
            Folders::SetContent(options.content);

        Network::SetReachability(Reachability::LocalNetwork);
        ApplicationSettings settings;
        settings.display =
            options.withPictures ? ApplicationSettings::Display::Offscreen : ApplicationSettings::Display::None;
        settings.width = options.width;
        settings.height = options.height;
        settings.withSound = false;
        settings.fast = true;
        settings.seed = options.seed;
        settings.time = &time;
        application.emplace(settings);
    }

    void Stop()
    {
        // A kill and the end of the test pass through here and abandon the preferences;
        // QuitAndRestart resets the application without this.
        Preferences::Current().Abandon();
        application.reset();
    }

    static void CheckNothingIsLeft(const char* what, size_t count, size_t countBefore)
    {
        // Things that were alive before this host aren't held against it. The comparison also
        // keeps the unsigned difference from wrapping.
        if (count > countBefore)
            FailTest(std::to_string(count - countBefore) + " " + what + " outlived the test host");
    }

    Options options;
    std::string home;
    size_t livingTargets;
    size_t livingSubscriptions;
    // The application gets a pointer to this clock, so it is declared first and destroyed after
    // it.
    SteppedTime time;
    std::optional<Application> application;
};

TestHost::TestHost()
    : TestHost(Options())
{
}

TestHost::TestHost(const Options& options)
    : state(std::make_unique<State>(options))
{
}

TestHost::~TestHost() = default;

void TestHost::Step()
{
    Step(FrameLength);
}

void TestHost::Step(float seconds)
{
    WebRequest::AwaitAnswers();
    Workers::Finish();
    state->time.Advance(seconds);
    // The clock has moved by now even if the application is paused or has ended; just the frame is
    // left out.
    if (!state->application->HasEnded() && !state->application->IsPaused())
        state->application->StepFrame(seconds);
}

void TestHost::Run(float seconds)
{
    RunUntil([] { return false; }, seconds);
}

bool TestHost::RunUntil(const std::function<bool()>& condition, float limitSeconds)
{
    // Rounds to whole frames: 1 s gives 60, 0.01 s gives 1, and 0.005 s gives none, which leaves a
    // single look at the condition.
    const auto frames = std::lround(limitSeconds / FrameLength);
    for (int i = 0; i < frames; ++i) {
        if (condition())
            return true;
        Step();
    }
    // Looks once more, since the last step may have brought it about.
    return condition();
}

void TestHost::SetPaused(bool paused)
{
    state->application->SetPaused(paused);
}

void TestHost::LetTimePass(double seconds)
{
    // No frame runs, and the next one is still told its own length, not the time that passed here.
    state->time.Advance(seconds);
}

void TestHost::SetUtcTicks(int64_t ticks)
{
    state->time.SetUtcTicks(ticks);
}

void TestHost::StartMachine()
{
    state->time.StartMachine();
}

void TestHost::SetLocalOffsetTicks(int64_t ticks)
{
    state->time.SetLocalOffsetTicks(ticks);
}

const std::string& TestHost::Home() const
{
    return state->home;
}

void TestHost::KillAndRestart()
{
    Workers::Finish(); // Else chance would decide whether a write that the last frame began is kept.
    state->Stop();
    state->Start();
}

void TestHost::QuitAndRestart()
{
    // Step runs no frame while the application is paused, so the pause has to end for the frame
    // after Quit to happen.
    if (state->application->IsPaused())
        state->application->SetPaused(false);
    Application::Quit();
    Step();
    // The old application has to be gone before Start sets the folders and the network anew.
    state->application.reset();
    state->Start();
}

} // namespace Engine
