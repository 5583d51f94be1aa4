#include "meta/hud/internal/GoalObjectUI.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "presentation/elements/PopIn.h"

namespace Client::Quarlow {

namespace {

constexpr float CollectedScale = 1.12f;
constexpr float CompletedScale = 1.3f;

} // namespace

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
    animationFiber.Start(UI::Pulse(GetTransform(), CollectedScale));
}

void GoalObjectUI::StartCompletedAnimation()
{
    amountText->GetSceneObject().SetActive(false);
    tick->SetActive(true);
    animationFiber.Start(UI::Pulse(GetTransform(), CompletedScale));
}

void GoalObjectUI::Describe(TypeDescription<GoalObjectUI>& type)
{
    type.Is<Component>()
        .Stored<&GoalObjectUI::icon>("icon")
        .Stored<&GoalObjectUI::amountText>("amountText")
        .Stored<&GoalObjectUI::tick>("tick");
}

} // namespace Client::Quarlow
