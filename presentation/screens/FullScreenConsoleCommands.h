#pragma once

#include "presentation/screens/IFullScreenManager.h"

namespace KorvaneModules::FullScreen::ConsoleCommands {

class FullScreenConsoleCommands {
public:
    /// It is not kept alive between changes.
    static void InjectDependencies(const Ref<PuzzleGames::GameCore::IFullScreenManager>& manager);
    /// Throws when it has no manager.
    static void ChangeToSameScreen();

    static void Describe(TypeDescription<FullScreenConsoleCommands>& type);
};

} // namespace KorvaneModules::FullScreen::ConsoleCommands
