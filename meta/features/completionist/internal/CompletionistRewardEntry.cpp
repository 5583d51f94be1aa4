/*
 * Draws one row of the reward track and reports when the player claims it. Initialize sets the
 * whole look from the reward and the token counts, and decides whether the row can be claimed. A
 * press is passed on to the listener, which does the actual claiming.
 */
#include "meta/features/completionist/internal/CompletionistRewardEntry.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "meta/features/RewardAmountText.h"
#include "meta/levelflow/InventoryIcons.h"

#include <fmt/format.h>

namespace Client {

void CompletionistRewardEntry::Initialize(
    CompletionistEventReward shownReward, bool isLocked, int collected, int amountToCollect)
{
    reward = std::move(shownReward);
    SetCanClaim(!isLocked && collected >= amountToCollect);
    label->SetText(RewardAmountText::OnRow(reward.ItemId, reward.RewardAmount));
    progressLabel->SetText(isLocked ? "???" : fmt::format("{}/{}", collected, amountToCollect));
    // With 3 of 5 tokens the label reads "3/5" and the slider stands at 0.6.
    progressSlider->SetValue(isLocked ? 0.0f : static_cast<float>(collected) / static_cast<float>(amountToCollect));

    // Without an icon the image keeps the sprite it had.
    if (const auto icon = Icons::InventoryIcons::LoadIcon(reward.ItemId))
        rewardImage->SetSprite(icon);
}

void CompletionistRewardEntry::OnClaimButtonPressed()
{
    if (!canClaim)
        return;
    // This goes before the event, so a second press does nothing. It also means that a listener
    // which initializes the row again has its new state kept.
    SetCanClaim(false);
    rewardTriedClaimed.Raise(*this);
}

void CompletionistRewardEntry::SetCanClaim(bool value)
{
    canClaim = value;
    claimButton->GetSceneObject().SetActive(value);
}

void CompletionistRewardEntry::Describe(TypeDescription<CompletionistRewardEntry>& type)
{
    type.Is<Component>()
        .Stored<&CompletionistRewardEntry::label>("label")
        .Stored<&CompletionistRewardEntry::rewardImage>("rewardImage")
        .Stored<&CompletionistRewardEntry::progressSlider>("progressSlider")
        .Stored<&CompletionistRewardEntry::progressLabel>("progressLabel")
        .Stored<&CompletionistRewardEntry::claimButton>("claimButton")
        .Operation<&CompletionistRewardEntry::OnClaimButtonPressed>("OnClaimButtonPressed");
}

} // namespace Client
