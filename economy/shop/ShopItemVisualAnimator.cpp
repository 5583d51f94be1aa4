/*
 * Drives a timeline by hand. Enabling the item poses it at time zero; once StartAnimation was
 * called, each update first uses up the delay and then moves the timeline on by the frame time.
 */
#include "economy/shop/ShopItemVisualAnimator.h"

#include "engine/core/Clock.h"
#include "engine/types/TypeDescription.h"

namespace Client::Shop {

void ShopItemVisualAnimator::StartAnimation(float seconds)
{
    delay = seconds;
    isStarted = true;
}

void ShopItemVisualAnimator::Enabled()
{
    playableDirector->SetTime(0.0f);
    playableDirector->Evaluate();
}

void ShopItemVisualAnimator::Update()
{
    if (!isStarted)
        return;
    // The frame that uses up the delay returns too, so the timeline moves from the next one on.
    if (delay > 0.0f) {
        delay -= Engine::Clock::FrameTime();
        return;
    }
    playableDirector->SetTime(playableDirector->Time() + Engine::Clock::FrameTime());
    playableDirector->Evaluate();
}

void ShopItemVisualAnimator::Describe(TypeDescription<ShopItemVisualAnimator>& type)
{
    type.Is<Component>().Stored<&ShopItemVisualAnimator::playableDirector>("playableDirector");
}

} // namespace Client::Shop
