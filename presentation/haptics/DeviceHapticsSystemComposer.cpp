/*
 * Translates types of pulses into the engine's haptic presets and plays them. The composer creates
 * one `PresetHapticFeedback` and hands it both to the decorator and to the console commands.
 * `Vibrate` therefore reaches the back end directly, without passing through the decorator.
 */
#include "presentation/haptics/DeviceHapticsSystemComposer.h"

#include "engine/core/Log.h"
#include "engine/device/Haptics.h"
#include "engine/types/TypeDescription.h"
#include "runtime/console/ConsoleCommand.h"

#include <optional>

namespace KorvaneModules::DeviceHapticsPlugin {

using Engine::HapticPreset;
using HapticFeedback::HapticFeedbackType;
using HapticFeedback::IHapticFeedbackDecorator;

namespace {

// A type can hold a number outside the enumerators, for example one cast from an integer; it
// matches no case and comes out as `nullopt`. `Error` and `Warning` share one preset, so they feel
// the same.
std::optional<HapticPreset> PresetFor(HapticFeedbackType type)
{
    switch (type) {
    case HapticFeedbackType::Light:
        return HapticPreset::LightImpact;
    case HapticFeedbackType::Medium:
        return HapticPreset::MediumImpact;
    case HapticFeedbackType::Heavy:
        return HapticPreset::HeavyImpact;
    case HapticFeedbackType::Error:
    case HapticFeedbackType::Warning:
        return HapticPreset::Warning;
    case HapticFeedbackType::Success:
        return HapticPreset::Success;
    }
    return std::nullopt;
}

} // namespace

void PresetHapticFeedback::StartHapticFeedback(HapticFeedbackType type)
{
    if (const std::optional<HapticPreset> preset = PresetFor(type))
        Engine::Haptics::Play(*preset);
    else if (refused.insert(type).second)
        Engine::Log::Warning("[HapticFeedback] The argument \"type\" is out of range: {}", static_cast<int32_t>(type));
}

bool PresetHapticFeedback::IsDeviceSupported() const
{
    return Engine::Haptics::IsSupported();
}

DeviceHapticsSystemComposer::DeviceHapticsSystemComposer(const Ref<IHapticFeedbackDecorator>& hapticFeedbackDecorator)
{
    const auto backEnd = MakeRef<PresetHapticFeedback>();
    hapticFeedbackDecorator->Decorate(backEnd);
    DeviceHapticsConsoleCommands::InjectDependencies(backEnd);
}

void DeviceHapticsSystemComposer::Describe(TypeDescription<DeviceHapticsSystemComposer>& type)
{
    type.Is<ISystemComposer>().Built<IHapticFeedbackDecorator>("hapticFeedbackDecorator");
}

void DeviceHapticsConsoleCommands::Describe(TypeDescription<DeviceHapticsConsoleCommands>& type)
{
    type.Static()
        .Function<&Vibrate>("Vibrate", "type")
        .Marked(RuntimeConsole::ConsoleCommand{"DeviceHaptics", "Vibrate", "Simulate a vibration."});
}

} // namespace KorvaneModules::DeviceHapticsPlugin
