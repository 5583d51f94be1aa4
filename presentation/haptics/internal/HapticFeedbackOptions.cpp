/*
 * Describes the stored options and supplies them on demand. The getter keeps the object it first
 * obtains, so a change made through the returned reference is seen by later callers of the same
 * getter.
 */
#include "presentation/haptics/internal/HapticFeedbackOptions.h"

#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::HapticFeedback {

void HapticFeedbackOptions::Describe(TypeDescription<HapticFeedbackOptions>& type)
{
    type.Is<DataAsset>()
        .Stored<&HapticFeedbackOptions::delayBetweenVibrations>("delayBetweenVibrations")
        .Stored<&HapticFeedbackOptions::androidStrongestHapticFeedbackType>("androidStrongestHapticFeedbackType")
        .Stored<&HapticFeedbackOptions::iOSStrongestHapticFeedbackType>("iOSStrongestHapticFeedbackType");
}

HapticFeedbackOptions& HapticFeedbackOptionsGetter::Get()
{
    if (!options)
        options = Engine::Resources::Load<HapticFeedbackOptions>(HapticFeedbackOptions::PATH);
    // Keeping the built-in object ends the search: later calls find options set and neither load
    // nor warn again.
    if (!options) {
        Engine::Log::Warning("[HapticFeedback] There is no \"{}\": using built-in ones.", HapticFeedbackOptions::PATH);
        options = MakeRef<HapticFeedbackOptions>();
    }
    return *options;
}

} // namespace KorvaneModules::HapticFeedback
