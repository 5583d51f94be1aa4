#pragma once

#include "presentation/screens/CanvasView.h"

namespace Engine {
class TextLabel;
}
namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Client::MainFlow {

/// What the player sees between levels: the play button with the next level. All else on it, from the counters to the
/// places where rewards land, works by itself and is found by its class.
class MainView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    Handle<Engine::TextLabel> levelLabel;
    Ref<Quobelt::AudioCore::SoundEffectAsset> soundEffect;
    /// Takes the number's place when all levels are beaten.
    Handle<SceneObject> levelLoopIcon;

    Event<>& OnPlayButtonClicked() { return playButtonClicked; }
    void ClickPlayButton();
    void VisualizeLevelState(int levelNumber, bool isEocLooping);
    /// Lets all that opens at some level look again.
    void FollowProgress();

    static void Describe(TypeDescription<MainView>& type);

private:
    Event<> playButtonClicked;
};

} // namespace Client::MainFlow
