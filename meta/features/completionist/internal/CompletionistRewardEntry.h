#pragma once

#include "engine/scene/Component.h"
#include "meta/features/FeatureNames.h"
#include "meta/features/completionist/CompletionistConfig.h"

namespace Client {

/// One row of the reward track.
class CompletionistRewardEntry final : public Component {
public:
    Handle<Engine::TextLabel> label;
    Handle<Engine::Image> rewardImage;
    Handle<Engine::Slider> progressSlider;
    Handle<Engine::TextLabel> progressLabel;
    Handle<Engine::Button> claimButton;

    /// A locked row keeps its price to itself. Both numbers are tokens.
    void Initialize(CompletionistEventReward shownReward, bool isLocked, int collected, int amountToCollect);
    const CompletionistEventReward& Reward() const { return reward; }

    /// At most once for each `Initialize`.
    Event<CompletionistRewardEntry&>& OnRewardTriedClaimed() { return rewardTriedClaimed; }
    void OnClaimButtonPressed();

    static void Describe(TypeDescription<CompletionistRewardEntry>& type);

private:
    void SetCanClaim(bool value);

    CompletionistEventReward reward;
    bool canClaim = false;
    Event<CompletionistRewardEntry&> rewardTriedClaimed;
};

} // namespace Client
