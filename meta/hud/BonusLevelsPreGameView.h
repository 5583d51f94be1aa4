#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

namespace KorvaneModules::LevelAbstractions {
class ILevelProxy;
}

namespace Client::Quarlow {

/// What comes before a bonus level: only play and back.
class BonusLevelsPreGameView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    /// Keeps the text of its template.
    Handle<Engine::TextLabel> titleLabel;
    Ref<Quobelt::AudioCore::SoundEffectAsset> clickSound;

    Event<>& OnPlayButtonClicked() { return playButtonClicked; }
    Event<>& OnBackButtonClicked() { return backButtonClicked; }
    /// It looks the same for every level.
    void Initialize(const KorvaneModules::LevelAbstractions::ILevelProxy&) { }

    void PlayButtonClicked();
    void BackButtonClicked();

    static void Describe(TypeDescription<BonusLevelsPreGameView>& type);

private:
    Event<> playButtonClicked;
    Event<> backButtonClicked;
};

} // namespace Client::Quarlow
