// A pond in the terminal: objects are born, eat, multiply and die. Stop it with Ctrl-C, or kill it, and start it again:
// the fish are still there.

#include "samples/pond/Pond.h"
#include "boot/GameTypes.h"
#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/core/FramePacer.h"
#include "engine/core/QuitSignals.h"
#include "engine/storage/Folders.h"

#include <cstdio>
#include <exception>
#include <unistd.h>

int main()
try {
    const Engine::QuitSignals signals;
    Engine::Folders::SetPersistent(Engine::Folders::Persistent() + "/pond"); // Apart from what the player has saved.
    RegisterGameTypes();
    Engine::ApplicationSettings settings;
    settings.display = Engine::ApplicationSettings::Display::None;
    settings.withSound = false;
    Engine::Application application(settings);
    Engine::Clock::SetTargetFrameRate(20);
    PondSample::StartPond();

    const bool isTerminal = isatty(STDOUT_FILENO) != 0;
    Engine::FramePacer pacer;
    while (!application.HasEnded()) {
        application.RunOnce();
        if (isTerminal || Engine::Clock::FrameNumber() % 100 == 1) {
            std::printf("%s%s%d fish. Ctrl-C ends.\n", isTerminal ? "\033[H\033[2J" : "",
                PondSample::Pond::Picture().c_str(), PondSample::Pond::CountFish());
            std::fflush(stdout);
        }
        pacer.Wait(Engine::Clock::TargetFrameRate());
    }
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
