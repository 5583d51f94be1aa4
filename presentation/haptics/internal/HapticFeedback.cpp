#include "presentation/haptics/internal/HapticFeedback.h"

#include "runtime/device/ISystemInfo.h"

#include <algorithm>

namespace KorvaneModules::HapticFeedback {

HapticFeedbackTypeClamper::HapticFeedbackTypeClamper(
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<IHapticFeedbackOptionsGetter> optionsGetter)
    : systemInfo(std::move(systemInfo))
    , optionsGetter(std::move(optionsGetter))
{
}

HapticFeedbackType HapticFeedbackTypeClamper::Clamp(HapticFeedbackType type) const
{
    if (type > HapticFeedbackType::Success) // It is no pulse, and must not become one.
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
    if (!settings->IsEnabled() || blocker->IsBlockerActive() || !IsDeviceSupported())
        return;
    decoration->StartHapticFeedback(typeClamper->Clamp(type));
    onVibrationStart.Raise();
    blocker->BlockAfterVibration();
}

} // namespace KorvaneModules::HapticFeedback
