#pragma once

#include "meta/hud/IPreGameBoostersView.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

namespace KorvaneModules::LevelAbstractions {
class ILevelProxy;
}

namespace Client::Completionist::PreAttempt {

/// What comes before a replay: the level's number, and the boosters. It only shows and reports.
class CompletionistPreGameView final : public KorvaneModules::CanvasViewPresentation::CanvasView,
                                       public Quarlow::IPreGameBoostersView {
public:
    using Buttons = std::vector<Handle<PreGameBoosterButton>>;

    Handle<Engine::TextLabel> titleLabel;
    /// One for each booster that a level can begin with.
    Buttons preGameBoosterButtons;
    Ref<Quobelt::AudioCore::SoundEffectAsset> clickSound;

    void Initialize(const KorvaneModules::LevelAbstractions::ILevelProxy& levelProxy);
    const Buttons& PreGameBoosterButtons() const override { return preGameBoosterButtons; }

    Event<>& OnPlayButtonClicked() { return playButtonClicked; }
    Event<>& OnBackButtonClicked() { return backButtonClicked; }
    void PlayButtonClicked() { Click(playButtonClicked); }
    void BackButtonClicked() { Click(backButtonClicked); }

    static void Describe(TypeDescription<CompletionistPreGameView>& type);

private:
    void Click(Event<>& clicked);

    Event<> playButtonClicked;
    Event<> backButtonClicked;
};

} // namespace Client::Completionist::PreAttempt
