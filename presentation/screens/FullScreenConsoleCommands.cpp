/*
 * Offers a console command that enters the current screen again. InjectDependencies has to come
 * first; the command then starts a fiber with the manager's own routine and returns before the
 * change is over.
 */
#include "presentation/screens/FullScreenConsoleCommands.h"

#include "engine/types/TypeDescription.h"
#include "fibers/Fiber.h"
#include "runtime/console/ConsoleCommand.h"

#include <stdexcept>

namespace KorvaneModules::FullScreen::ConsoleCommands {

using PuzzleGames::GameCore::IFullScreenManager;

namespace {

Engine::WeakRef<IFullScreenManager> fullScreenManager;
Fibers::Fiber transitionFiber; // The scheduler ends what it runs when the scene goes.

// Takes a strong reference, which keeps the manager alive until the change is over, although the
// variable above is weak.
Fibers::Routine Reenter(Ref<IFullScreenManager> manager)
{
    co_yield manager->ChangeToSameScreen();
}

} // namespace

void FullScreenConsoleCommands::InjectDependencies(const Ref<IFullScreenManager>& manager)
{
    fullScreenManager = manager;
}

void FullScreenConsoleCommands::ChangeToSameScreen()
{
    // Empty if no manager was injected, and also if the injected one is gone by now.
    const Ref<IFullScreenManager> manager = fullScreenManager.Lock();
    if (!manager)
        throw std::logic_error("ChangeToSameScreen needs a full-screen manager, and none was injected");
    transitionFiber.Start(Reenter(manager));
}

void FullScreenConsoleCommands::Describe(TypeDescription<FullScreenConsoleCommands>& type)
{
    type.Static()
        .Function<&ChangeToSameScreen>("ChangeToSameScreen")
        .Marked(RuntimeConsole::ConsoleCommand{"FullScreenManager", "ChangeToSameScreen",
            "Enters the current screen again", RuntimeConsole::ConsoleCommandOptions::CloseConsoleOnExecute});
}

} // namespace KorvaneModules::FullScreen::ConsoleCommands
