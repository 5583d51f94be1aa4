#pragma once

#include "composition/ISystemBuilder.h"
#include "presentation/screens/IFullScreenManager.h"

namespace KorvaneModules::FullScreen {

struct FullScreenSystem final : Foundation::ISystem {
    Ref<PuzzleGames::GameCore::IFullScreenManager> FullScreenManager;

    static void Describe(TypeDescription<FullScreenSystem>& type);
};

/// The game has `Screens`, and binds no transition: whoever asks for the manager has to bind one.
class FullScreenSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit FullScreenSystemBuilder(Ref<PuzzleGames::GameCore::IFullScreenTransition> fullScreenTransition);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(FullScreenSystem); }

    static void Describe(TypeDescription<FullScreenSystemBuilder>& type);

private:
    const Ref<PuzzleGames::GameCore::IFullScreenTransition> fullScreenTransition;
};

} // namespace KorvaneModules::FullScreen
