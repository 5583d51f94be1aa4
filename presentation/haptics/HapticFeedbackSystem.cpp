/*
 * Builds the haptics object graph and hands out its public ends. A pulse goes from the sequence
 * player, or from a direct caller, into one HapticFeedback object, which asks the switch, the
 * blocker and the device before it passes the pulse on, capped, to the back end. Components that
 * play sequences get the player injected by a lifecycle handler, and the console commands get
 * their own references to the same objects.
 */
#include "presentation/haptics/HapticFeedbackSystem.h"

#include "foundation/lifecycle/ComponentLifecycleHandler.h"
#include "presentation/haptics/internal/HapticFeedback.h"
#include "presentation/haptics/internal/HapticFeedbackConsoleCommands.h"
#include "presentation/haptics/internal/HapticFeedbackSequencePlayer.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::HapticFeedback {

using SystemInfoHelperModule::ISystemInfo;

class HapticFeedbackLifecycleHandler final
    : public ComponentLifecycle::ComponentLifecycleHandler<IHapticFeedbackComponent> {
public:
    explicit HapticFeedbackLifecycleHandler(Ref<IHapticFeedbackSequencePlayer> sequencePlayer)
        : ComponentLifecycleHandler(InitializationTiming::Awake)
        , sequencePlayer(std::move(sequencePlayer))
    {
    }

    void InitializeComponent(IHapticFeedbackComponent& component) override { component.Inject(sequencePlayer); }

private:
    const Ref<IHapticFeedbackSequencePlayer> sequencePlayer;
};

HapticFeedbackSystem::HapticFeedbackSystem(
    const Ref<IHapticFeedbackSettings>& settings, const Ref<ISystemInfo>& systemInfo)
{
    // One getter serves both the blocker and the clamper, so the options are loaded once and both
    // read the same object.
    const auto options = MakeRef<HapticFeedbackOptionsGetter>();
    const auto blocker = MakeRef<HapticFeedbackBlocker>(settings, options, MakeRef<HapticFeedbackTimer>());
    const auto gates =
        MakeRef<HapticFeedback>(settings, blocker, MakeRef<HapticFeedbackTypeClamper>(systemInfo, options));
    const auto debugLogger = MakeRef<HapticFeedbackDebugLogger>();

    hapticFeedbackSequencesPlayer = MakeRef<HapticFeedbackSequencePlayer>(gates, debugLogger);
    // The same object under three interfaces: a back end set through hapticFeedbackDecorator
    // receives the pulses started through hapticFeedback, and hapticFeedbackEvents reports them.
    hapticFeedback = gates;
    hapticFeedbackEvents = gates;
    hapticFeedbackDecorator = gates;
    // Copies the player's reference, so the player must have been made by now.
    lifecycleHandler = MakeRef<HapticFeedbackLifecycleHandler>(hapticFeedbackSequencesPlayer);
    // The commands hold weak references only. The blocker lives on through the gates and the
    // logger through the player, though both are locals here.
    HapticFeedbackConsoleCommands::InjectDependencies(
        settings, hapticFeedback, hapticFeedbackSequencesPlayer, blocker, debugLogger);
}

void HapticFeedbackSystem::Describe(TypeDescription<HapticFeedbackSystem>& type)
{
    type.Is<ISystemComposer>()
        .Built<IHapticFeedbackSettings, ISystemInfo>("settings", "systemInfo")
        .Gives<&HapticFeedbackSystem::hapticFeedbackSequencesPlayer>("hapticFeedbackSequencesPlayer")
        .Gives<&HapticFeedbackSystem::hapticFeedback>("hapticFeedback")
        .Gives<&HapticFeedbackSystem::hapticFeedbackEvents>("hapticFeedbackEvents")
        .Gives<&HapticFeedbackSystem::hapticFeedbackDecorator>("hapticFeedbackDecorator");
}

} // namespace KorvaneModules::HapticFeedback
