/*
 * Console commands that play, block, switch and log haptics. They are static and share one State,
 * which InjectDependencies fills with weak references. A command locks the reference it needs for
 * the length of its call and uses it unchecked, so it needs the injection to have happened and the
 * objects to be still alive. The loop commands only store a type and a delay, which
 * StartVibrationLoop later turns into a sequence.
 */
#include "presentation/haptics/internal/HapticFeedbackConsoleCommands.h"

#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"
#include "presentation/haptics/internal/HapticFeedbackBlocker.h"
#include "presentation/haptics/internal/HapticFeedbackSequencePlayer.h"
#include "runtime/console/ConsoleCommand.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::HapticFeedback {

namespace {

constexpr const char* Context = "HapticFeedback";
// Each pulse is followed by a delay, so a loop has 40 steps and takes about two seconds at the
// default delay of 0.1.
constexpr int PulsesInLoop = 20;
constexpr float ShortestLoopDelay = 0.0001f; // seconds

struct State {
    Engine::WeakRef<IHapticFeedbackSettings> settings;
    Engine::WeakRef<IHapticFeedback> hapticFeedback;
    Engine::WeakRef<IHapticFeedbackSequencePlayer> sequencePlayer;
    Engine::WeakRef<IHapticFeedbackBlocker> blocker;
    Engine::WeakRef<IHapticFeedbackDebugLogger> debugLogger;
    HapticFeedbackType loopType = HapticFeedbackType::Light;
    float loopDelay = 0.1f; // seconds
};

// There is one for the whole program: a later injection points all commands at the newer objects.
State state;

using LogCategory = KorvaneLogging::NamedLogCategory<"HapticFeedback">;

void Say(const std::string& message)
{
    KorvaneLogging::Log::Debug(LogCategory(), [&] { return message; });
}

} // namespace

void HapticFeedbackConsoleCommands::InjectDependencies(const Ref<IHapticFeedbackSettings>& settings,
    const Ref<IHapticFeedback>& hapticFeedback, const Ref<IHapticFeedbackSequencePlayer>& sequencePlayer,
    const Ref<IHapticFeedbackBlocker>& blocker, const Ref<IHapticFeedbackDebugLogger>& debugLogger)
{
    // Replaces the whole State, so loopType and loopDelay also go back to Light and 0.1.
    state = {settings, hapticFeedback, sequencePlayer, blocker, debugLogger};
}

void HapticFeedbackConsoleCommands::Play(const std::string& id)
{
    // An unknown id plays nothing; the database getter logs it the first time.
    state.sequencePlayer.Lock()->Play(id, 0.0f);
}

void HapticFeedbackConsoleCommands::BlockHapticFeedbacks(float value)
{
    // The value goes on unchanged and counts as seconds: 0.5 holds pulses back for half a second.
    // While the switch is off it sets no lock.
    state.blocker.Lock()->BlockFeedbackForMilliseconds(value);
}

void HapticFeedbackConsoleCommands::IsEnabled()
{
    Say(fmt::format("HapticFeedback system is [{}]", state.settings.Lock()->IsEnabled() ? "Enabled" : "Disabled"));
}

void HapticFeedbackConsoleCommands::IsDeviceSupported()
{
    Say(fmt::format("IsDeviceSupported: [{}]", state.hapticFeedback.Lock()->IsDeviceSupported()));
}

void HapticFeedbackConsoleCommands::TurnOn()
{
    state.settings.Lock()->Enable();
    // Prints what the settings report after the change, not what was asked for.
    IsEnabled();
}

void HapticFeedbackConsoleCommands::TurnOff()
{
    state.settings.Lock()->Disable();
    IsEnabled();
}

void HapticFeedbackConsoleCommands::SetLoopedHapticType(HapticFeedbackType type)
{
    state.loopType = type;
}

void HapticFeedbackConsoleCommands::SetLoopedDelay(float value)
{
    // Zero and negative values become 0.0001, so the loop's delay stays positive.
    state.loopDelay = std::max(ShortestLoopDelay, value);
}

void HapticFeedbackConsoleCommands::StartVibrationLoop()
{
    // FindValue may return nothing for a number that the enum doesn't name; the message then shows
    // "?".
    const auto* const type =
        Engine::Types::Find(typeid(HapticFeedbackType))->FindValue(static_cast<int64_t>(state.loopType));
    Say(fmt::format("Starting vibration sequence({0}) of type {1} with a {2} delay.]", PulsesInLoop,
        type ? type->name : "?", state.loopDelay));

    const auto sequence = MakeRef<HapticFeedbackSequence>();
    for (int i = 0; i < PulsesInLoop; ++i) {
        sequence->Add(HapticFeedbackSequenceStep(state.loopType));
        sequence->Add(HapticFeedbackSequenceStep(state.loopDelay));
    }
    // These pulses pass the same gates as any other. With a loop delay of 0.05 and a gap of 0.08,
    // the pulse at 0.05 is dropped and the one at 0.10 gets through, so about half are felt.
    state.sequencePlayer.Lock()->Play(sequence, 0.0f);
}

void HapticFeedbackConsoleCommands::SetLoggerState(bool isActive)
{
    state.debugLogger.Lock()->SetIsActive(isActive);
}

void HapticFeedbackConsoleCommands::Describe(TypeDescription<HapticFeedbackConsoleCommands>& type)
{
    using Command = RuntimeConsole::ConsoleCommand;
    // The parameter names follow the order of each function's parameters, and the command mark
    // comes right after the function it is for.
    type.Static()
        .Function<&Play>("Play", "id")
        .Marked(Command{Context, "Play", "Play a vibration sequence."})
        .Function<&BlockHapticFeedbacks>("BlockHapticFeedbacks", "value")
        .Marked(Command{Context, "BlockHapticFeedbacks", "Blocks vibrations for x milliseconds."})
        .Function<&IsEnabled>("IsEnabled")
        .Marked(Command{Context, "IsEnabled", "Print HapticFeedback enabled status."})
        .Function<&IsDeviceSupported>("IsDeviceSupported")
        .Marked(Command{Context, "IsDeviceSupported", "Print HapticFeedback supported status."})
        .Function<&TurnOn>("TurnOn")
        .Marked(Command{Context, "TurnOn", "Set HapticFeedback system status."})
        .Function<&TurnOff>("TurnOff")
        .Marked(Command{Context, "TurnOff", "Set HapticFeedback system status."})
        .Function<&SetLoopedHapticType>("SetLoopedHapticType", "type")
        .Marked(Command{Context, "SetLoopedHapticType", "Set the haptic type that will be played in a loop."})
        .Function<&SetLoopedDelay>("SetLoopedDelay", "value")
        .Marked(Command{Context, "SetLoopedDelay", "Set the delay that will be played in a loop."})
        .Function<&StartVibrationLoop>("StartVibrationLoop")
        .Marked(Command{Context, "StartVibrationLoop", "Start the vibration debug loop."})
        .Function<&SetLoggerState>("SetLoggerState", "isActive")
        .Marked(Command{Context, "SetLoggerState"});
}

} // namespace KorvaneModules::HapticFeedback
