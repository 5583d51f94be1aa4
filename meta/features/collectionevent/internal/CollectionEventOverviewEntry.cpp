/*
 * Fills one row of the overview's reward list and fits its reward area to the row's width.
 * Initialize sets the texts, marks and picture from one step, and the next Update does the
 * fitting. Each Initialize asks for a new fitting, so a row may be bound again to another step.
 */
#include "meta/features/collectionevent/internal/CollectionEventOverviewEntry.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"
#include "meta/features/RewardAmountText.h"
#include "meta/levelflow/InventoryIcons.h"

#include <cmath>

namespace Client {

void CollectionEventOverviewEntry::Initialize(
    const CollectionEventRewardConfig& step, bool isCollected, bool isCurrent, int index)
{
    label->SetText(RewardAmountText::OnRow(step.ItemId, step.RewardAmount));
    checkmarkImage->GetSceneObject().SetActive(isCollected);
    // A collected step has the checkmark, a later one the lock, and the current one neither.
    lockedImage->GetSceneObject().SetActive(!isCollected && !isCurrent);
    indexLabel->SetText(std::to_string(index + 1));
    // A step without an icon leaves the picture that the row had before.
    if (const Ref<Engine::Sprite> icon = Icons::InventoryIcons::LoadIcon(step.ItemId))
        rewardImage->SetSprite(icon);
    isWidthFitted = false;
}

void CollectionEventOverviewEntry::Update()
{
    // Without a container the flag stays false, so the fitting is tried again in the next frame.
    if (isWidthFitted || !container)
        return;
    isWidthFitted = true;
    // The position may be negative, depending on the anchor, hence the absolute value. With x at
    // -10, a container 500 wide and numbers 80 wide, the margins are 30 and the rewards get 390.
    const float margins = std::abs(3.0f * numbersContainer->AnchoredPosition().x);
    rewardsContainer->SetSize({container->Size().x - numbersContainer->Size().x - margins, rewardsContainer->Size().y});
}

void CollectionEventOverviewEntry::Describe(TypeDescription<CollectionEventOverviewEntry>& type)
{
    using Self = CollectionEventOverviewEntry;
    type.Is<Component>()
        .Stored<&Self::container>("container")
        .Stored<&Self::rewardsContainer>("rewardsContainer")
        .Stored<&Self::numbersContainer>("numbersContainer")
        .Stored<&Self::label>("label")
        .Stored<&Self::checkmarkImage>("checkmarkImage")
        .Stored<&Self::lockedImage>("lockedImage")
        .Stored<&Self::indexLabel>("indexLabel")
        .Stored<&Self::rewardImage>("rewardImage");
}

} // namespace Client
