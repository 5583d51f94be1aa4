#pragma once

#include "presentation/screens/CanvasView.h"

namespace Engine {
class TextLabel;
}
namespace KorvaneModules::InventoryItems {
class IInventory;
}
namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Client::MainFlow {

/// What the player sees between levels: the play button with the next level, and the lives and coins.
class MainView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    Handle<Engine::TextLabel> levelLabel;
    /// Takes the number's place when all levels are beaten.
    Handle<SceneObject> levelLoopIcon;
    Ref<Quobelt::AudioCore::SoundEffectAsset> soundEffect;
    Handle<Engine::TextLabel> livesLabel;
    /// To the next life, or to the end of a pass.
    Handle<Engine::TextLabel> livesTimeLabel;
    Handle<Engine::TextLabel> coinsLabel;
    /// Bobs while coins are counted up.
    Handle<Transform> coinIcon;

    Event<>& OnPlayButtonClicked() { return playButtonClicked; }
    void ClickPlayButton();
    void VisualizeLevelState(int levelNumber, bool isEocLooping);

    /// The counters follow it from now on.
    void ShowInventory(Ref<KorvaneModules::InventoryItems::IInventory> value);
    /// So many of the player's coins are not shown until they have been counted up.
    void HoldBackCoins(int amount);
    Fibers::Routine CountUpCoins();

    void LateUpdate() override;

    static void Describe(TypeDescription<MainView>& type);

private:
    void ShowAmounts();
    void ShowLives();

    Event<> playButtonClicked;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    int coinsHeldBack = 0;
};

} // namespace Client::MainFlow
