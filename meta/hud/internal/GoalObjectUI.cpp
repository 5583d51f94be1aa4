/*
 * Shows the picture and number of one goal and plays its animations. A single fiber, stepped by
 * `Update`, runs either the short reaction to a landed item or the closing sequence, which plays a
 * timeline, narrows the icon to nothing and destroys its object.
 */
#include "meta/hud/internal/GoalObjectUI.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "meta/hud/internal/HudAnimation.h"
#include "presentation/elements/PlayableDirectorExtensions.h"

namespace Client::Quarlow {

using TimelineAdditions::PlayableDirectorExtensions;

namespace {

constexpr float CloseUpSeconds = 0.15f;

} // namespace

void GoalObjectUI::Initialize(Ref<Engine::Texture> texture, int amount, std::string goalId)
{
    id = std::move(goalId);
    // Has to be read before the next line moves the texture away.
    icon->SetEnabled(static_cast<bool>(texture));
    icon->SetTexture(std::move(texture));
    SetAmount(amount);
}

void GoalObjectUI::SetAmount(int amount)
{
    // Kept as a number beside the text, because the next landing counts on from it.
    amountDisplayed = amount;
    amountText->SetText(std::to_string(amount));
}

void GoalObjectUI::StartCollectedAnimation()
{
    animationFiber.Start(PlayableDirectorExtensions::PlayAndWait(collect));
}

void GoalObjectUI::StartCompletedAnimation()
{
    animationFiber.Start(Complete());
}

Fibers::Routine GoalObjectUI::Complete()
{
    co_yield PlayableDirectorExtensions::PlayAndWait(complete);

    // It gives up its room bit by bit, or its neighbours would jump.
    auto& room = dynamic_cast<UiRect&>(GetTransform());
    // Measured once, before the shrinking: a width of 80 is 40 at half time. Measured again at
    // each step, the reductions would multiply.
    const Vector2 size = room.Size();
    co_yield OverTime(CloseUpSeconds, [&](float time) { room.SetSize({size.x * (1.0f - time), size.y}); });
    // Comes last, as it takes away the object that owns this routine's fiber.
    Engine::Scene::Destroy(GetSceneObject());
}

void GoalObjectUI::Describe(TypeDescription<GoalObjectUI>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&GoalObjectUI::icon>("icon")
        .Stored<&GoalObjectUI::flightsParent>("flightsParent")
        .Stored<&GoalObjectUI::amountText>("amountText")
        .Stored<&GoalObjectUI::collect>("collect")
        .Stored<&GoalObjectUI::complete>("complete");
}

} // namespace Client::Quarlow
