#include "meta/hud/internal/GoalObjectUI.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "presentation/elements/PlayableDirectorExtensions.h"

namespace Client::Quarlow {

using TimelineAdditions::PlayableDirectorExtensions;

void GoalObjectUI::Initialize(Ref<Engine::Texture> texture, int amount)
{
    icon->SetTexture(std::move(texture));
    SetAmount(amount);
}

void GoalObjectUI::SetAmount(int amount)
{
    amountDisplayed = amount;
    amountText->SetText(std::to_string(amount));
}

void GoalObjectUI::StartCollectedAnimation()
{
    animationFiber.Start(PlayableDirectorExtensions::PlayAndWait(collect));
}

void GoalObjectUI::StartCompletedAnimation()
{
    animationFiber.Start(PlayableDirectorExtensions::PlayAndWait(complete));
}

void GoalObjectUI::Describe(TypeDescription<GoalObjectUI>& type)
{
    type.Is<Component>()
        .Stored<&GoalObjectUI::icon>("icon")
        .Stored<&GoalObjectUI::amountText>("amountText")
        .Stored<&GoalObjectUI::collect>("collect")
        .Stored<&GoalObjectUI::complete>("complete");
}

} // namespace Client::Quarlow
