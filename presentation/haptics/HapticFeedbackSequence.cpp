/*
 * Edits and describes haptic sequences, which are lists of steps that each stand for a pulse or a
 * pause. A step has fields for both, and `isDelayEntry` tells which one counts. A database lists
 * sequences by reference, and playing them is left to an `IHapticFeedbackSequencePlayer`.
 */
#include "presentation/haptics/HapticFeedbackSequence.h"

#include "engine/resources/ContentCheck.h"
#include "engine/types/TypeDescription.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"

#include <stdexcept>

namespace KorvaneModules::HapticFeedback {

void Describe(TypeDescription<HapticFeedbackType>& type)
{
    type.Value(HapticFeedbackType::Light, "Light")
        .Value(HapticFeedbackType::Medium, "Medium")
        .Value(HapticFeedbackType::Heavy, "Heavy")
        .Value(HapticFeedbackType::Error, "Error")
        .Value(HapticFeedbackType::Warning, "Warning")
        .Value(HapticFeedbackType::Success, "Success");
}

// Leaves `delay` as it was; the flag, not the value, makes the step a pulse.
void HapticFeedbackSequenceStep::SetHapticFeedback(HapticFeedbackType type)
{
    isDelayEntry = false;
    hapticFeedbackType = type;
}

void HapticFeedbackSequenceStep::SetDelay(float seconds)
{
    // A delay of zero still makes a pause, since the flag alone decides.
    isDelayEntry = true;
    delay = seconds;
}

void HapticFeedbackSequenceStep::Describe(TypeDescription<HapticFeedbackSequenceStep>& type)
{
    type.Stored<&HapticFeedbackSequenceStep::isDelayEntry>("isDelayEntry")
        .Stored<&HapticFeedbackSequenceStep::hapticFeedbackType>("hapticFeedbackType")
        .Stored<&HapticFeedbackSequenceStep::delay>("delay");
}

void HapticFeedbackSequence::RemoveAt(size_t index)
{
    // `erase` beyond the last step would be undefined behaviour, so the index is checked first.
    // With three steps, 2 is the last index that passes and 3 throws.
    if (index >= steps.size())
        throw std::out_of_range("The haptic sequence \"" + Id + "\" has no step " + std::to_string(index));
    steps.erase(steps.begin() + static_cast<std::ptrdiff_t>(index));
}

void HapticFeedbackSequence::Describe(TypeDescription<HapticFeedbackSequence>& type)
{
    type.Is<DataAsset>().Stored<&HapticFeedbackSequence::Id>("Id").Stored<&HapticFeedbackSequence::steps>("steps");
}

void HapticFeedbackSequencesDatabase::Describe(TypeDescription<HapticFeedbackSequencesDatabase>& type)
{
    type.Is<DataAsset>().Stored<&HapticFeedbackSequencesDatabase::hapticFeedbackSequences>("hapticFeedbackSequences");
}

void IHapticFeedbackComponent::Describe(TypeDescription<IHapticFeedbackComponent>& type)
{
    type.Attribute(Engine::NeedsBeside{typeid(ComponentLifecycle::LifecycleBroadcaster)});
}

} // namespace KorvaneModules::HapticFeedback
