/*
 * Keeps one moment before which pulses are held back, and moves it only forwards. The blocker sets
 * it after a pulse or on request, and a pulse may pass once the current time has reached it.
 */
#include "presentation/haptics/internal/HapticFeedbackBlocker.h"

#include "engine/core/Clock.h"

#include <algorithm>

namespace KorvaneModules::HapticFeedback {

void HapticFeedbackTimer::SetUnlockTime(float delayInSeconds)
{
    // With a lock until 10.5, a delay of 0.08 at 10.0 would end at 10.08, so 10.5 stays.
    unlockTime = std::max(unlockTime, GetCurrentTime() + delayInSeconds);
}

double HapticFeedbackTimer::GetCurrentTime() const
{
    return Engine::Clock::RealTime() + timeOffset;
}

HapticFeedbackBlocker::HapticFeedbackBlocker(Ref<IHapticFeedbackSettings> settings,
    Ref<IHapticFeedbackOptionsGetter> optionsGetter, Ref<IHapticFeedbackTimer> timer)
    : settings(std::move(settings))
    , optionsGetter(std::move(optionsGetter))
    , timer(std::move(timer))
{
}

void HapticFeedbackBlocker::BlockFeedbackForMilliseconds(float seconds)
{
    if (settings->IsEnabled())
        timer->SetUnlockTime(seconds);
}

} // namespace KorvaneModules::HapticFeedback
