#include "presentation/haptics/internal/HapticFeedbackBlocker.h"

#include "engine/core/Clock.h"

#include <algorithm>

namespace KorvaneModules::HapticFeedback {

void HapticFeedbackTimer::SetUnlockTime(float delayInMilliseconds)
{
    unlockTime = std::max(unlockTime, GetCurrentTime() + delayInMilliseconds);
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

void HapticFeedbackBlocker::BlockFeedbackForMilliseconds(float milliseconds)
{
    if (settings->IsEnabled())
        timer->SetUnlockTime(milliseconds);
}

} // namespace KorvaneModules::HapticFeedback
