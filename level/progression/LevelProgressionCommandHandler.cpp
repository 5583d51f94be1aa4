/*
 * Lets the console choose the next level to play. The command is a static function, so the handler
 * made last is kept in `current` and lends it the progression getter.
 */
#include "level/progression/LevelProgressionCommandHandler.h"

#include "engine/types/TypeDescription.h"
#include "level/progression/LevelProgression.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "runtime/console/ConsoleCommand.h"

#include <stdexcept>

namespace KorvaneModules::Quarlow {

LevelProgressionCommandHandler::LevelProgressionCommandHandler(Ref<ILevelProgressionGetter> levelProgressionGetter)
    : levelProgressionGetter(std::move(levelProgressionGetter))
{
    current = this;
}

LevelProgressionCommandHandler::~LevelProgressionCommandHandler()
{
    // A newer handler may have taken over by now; it has to stay in place when the older one ends.
    if (current == this)
        current = nullptr;
}

void LevelProgressionCommandHandler::GotoLevel(int levelNumber)
{
    if (!current)
        throw std::logic_error("The command \"Level\" is not available: nobody has made its handler");
    current->levelProgressionGetter->Get()->SetNextLevelToPlay(levelNumber);
    // Comes after the new level is set, so that the update can already find it. Without a current
    // context the level is still set and saved.
    if (const auto context = ::Client::LevelPlayingContextService::CurrentContext())
        context->ForceUpdate();
}

void LevelProgressionCommandHandler::Describe(TypeDescription<LevelProgressionCommandHandler>& type)
{
    type.Function<&LevelProgressionCommandHandler::GotoLevel>("GotoLevel", "levelNumber")
        .Marked(RuntimeConsole::ConsoleCommand{"Progression", "Level", "Goto level number"});
}

} // namespace KorvaneModules::Quarlow
