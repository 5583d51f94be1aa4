/*
 * Decides whether a pulse reaches the back end and how strong it may be. StartHapticFeedback asks
 * the gates first, then sends the clamped type, tells the listeners and starts the gap that holds
 * back the next pulse.
 */
#include "presentation/haptics/internal/HapticFeedback.h"

#include "runtime/device/ISystemInfo.h"

#include <algorithm>

namespace KorvaneModules::HapticFeedback {

namespace {

bool IsPulse(HapticFeedbackType type)
{
    return type >= HapticFeedbackType::Light && type <= HapticFeedbackType::Success;
}

} // namespace

HapticFeedbackTypeClamper::HapticFeedbackTypeClamper(
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<IHapticFeedbackOptionsGetter> optionsGetter)
    : systemInfo(std::move(systemInfo))
    , optionsGetter(std::move(optionsGetter))
{
}

// Takes the lower number of type and cap. With a cap of Heavy (2), Light (0) stays as it is, while
// Success (5) becomes Heavy.
HapticFeedbackType HapticFeedbackTypeClamper::Clamp(HapticFeedbackType type) const
{
    if (!IsPulse(type)) // The cap must not make it one.
        return type;
    const std::string deviceType = systemInfo->GetDeviceType();
    if (deviceType == "Android")
        return std::min(type, optionsGetter->Get().androidStrongestHapticFeedbackType);
    if (deviceType == "iOS")
        return std::min(type, optionsGetter->Get().iOSStrongestHapticFeedbackType);
    return std::min(type, HapticFeedbackType::Heavy);
}

HapticFeedback::HapticFeedback(Ref<IHapticFeedbackSettings> settings, Ref<IHapticFeedbackBlocker> blocker,
    Ref<IHapticFeedbackTypeClamper> typeClamper)
    : settings(std::move(settings))
    , blocker(std::move(blocker))
    , typeClamper(std::move(typeClamper))
{
}

void HapticFeedback::StartHapticFeedback(HapticFeedbackType type)
{
    // IsDeviceSupported is also false without a back end, so decoration is set below. A pulse
    // stopped here is dropped, not queued.
    if (!settings->IsEnabled() || blocker->IsBlockerActive() || !IsDeviceSupported())
        return;
    decoration->StartHapticFeedback(typeClamper->Clamp(type));
    if (!IsPulse(type)) // The back end has only logged it.
        return;
    onVibrationStart.Raise();
    blocker->BlockAfterVibration();
}

} // namespace KorvaneModules::HapticFeedback
