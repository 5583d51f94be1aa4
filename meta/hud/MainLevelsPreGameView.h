/*
 * Declares the view behind IMainLevelsPreGameView. Others subscribe to its two events through the
 * interface, while the click methods that raise them are public members, registered by Describe.
 */
#pragma once

#include "meta/hud/IMainLevelsPreGameView.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

namespace Client::Quarlow {

class MainLevelsPreGameView final : public KorvaneModules::CanvasViewPresentation::CanvasView,
                                    public IMainLevelsPreGameView {
public:
    Handle<Engine::TextLabel> titleLabel;
    /// Takes the title's place when all levels are beaten.
    Handle<SceneObject> eocLoopIcon;
    Handle<Engine::TextLabel> counRewardLabel;
    /// One for each booster that a level can begin with.
    std::vector<Handle<PreGameBoosterButton>> preGameBoosterButtons;
    Ref<Quobelt::AudioCore::SoundEffectAsset> clickSound;

    Event<>& OnPlayButtonClicked() override { return playButtonClicked; }
    Event<>& OnBackButtonClicked() override { return backButtonClicked; }
    // Gives out the view's own list, not a copy, so the reference is good only as long as the view
    // lives.
    const std::vector<Handle<PreGameBoosterButton>>& PreGameBoosterButtons() const override
    {
        return preGameBoosterButtons;
    }
    void Initialize(const KorvaneModules::LevelAbstractions::ILevelProxy& levelProxy, int coinReward) override;

    void PlayButtonClicked();
    void BackButtonClicked();

    static void Describe(TypeDescription<MainLevelsPreGameView>& type);

private:
    // Raised only by PlayButtonClicked, after the sound has been requested; the back event works
    // the same way.
    Event<> playButtonClicked;
    Event<> backButtonClicked;
};

} // namespace Client::Quarlow
