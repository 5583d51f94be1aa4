#pragma once

#include "engine/resources/DataAsset.h"
#include "presentation/haptics/IHapticFeedback.h"

namespace KorvaneModules::HapticFeedback {

class HapticFeedbackOptions final : public Engine::DataAsset {
public:
    static constexpr const char* PATH = "HapticFeedbackOptions";

    /// Seconds of real time.
    float delayBetweenVibrations = 0.08f;
    HapticFeedbackType androidStrongestHapticFeedbackType = HapticFeedbackType::Heavy;
    HapticFeedbackType iOSStrongestHapticFeedbackType = HapticFeedbackType::Heavy;

    static void Describe(TypeDescription<HapticFeedbackOptions>& type);
};

class IHapticFeedbackOptionsGetter {
public:
    virtual ~IHapticFeedbackOptionsGetter() = default;
    virtual HapticFeedbackOptions& Get() = 0;
};

/// Loads them at first use. Without their file it logs one line and takes the built-in ones.
class HapticFeedbackOptionsGetter final : public IHapticFeedbackOptionsGetter {
public:
    HapticFeedbackOptions& Get() override;

private:
    Ref<HapticFeedbackOptions> options;
};

} // namespace KorvaneModules::HapticFeedback
