/*
 * Makes the system that offers a `FullScreenManager` to whoever asks for one. `Build` hands the
 * builder's transition to a new manager, and the `Describe` methods name what is needed and what
 * is given.
 */
#include "presentation/screens/FullScreenSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "presentation/screens/FullScreenManager.h"

namespace KorvaneModules::FullScreen {

using PuzzleGames::GameCore::IFullScreenTransition;

void FullScreenSystem::Describe(TypeDescription<FullScreenSystem>& type)
{
    type.Is<ISystem>().Gives<&FullScreenSystem::FullScreenManager>("FullScreenManager");
}

FullScreenSystemBuilder::FullScreenSystemBuilder(Ref<IFullScreenTransition> fullScreenTransition)
    : fullScreenTransition(std::move(fullScreenTransition))
{
}

Ref<Foundation::ISystem> FullScreenSystemBuilder::Build()
{
    auto system = MakeRef<FullScreenSystem>();
    // Each call makes a new manager, but they all share this builder's one transition.
    system->FullScreenManager = MakeRef<PuzzleGames::GameCore::FullScreenManager>(fullScreenTransition);
    return system;
}

void FullScreenSystemBuilder::Describe(TypeDescription<FullScreenSystemBuilder>& type)
{
    type.Is<ISystemBuilder>().Built<IFullScreenTransition>("fullScreenTransition");
}

} // namespace KorvaneModules::FullScreen
