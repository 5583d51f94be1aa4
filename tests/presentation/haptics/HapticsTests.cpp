/*
 * Haptic feedback is followed from a swallowed element, a toggle, a console command or a sequence
 * down to the device, whose pulses are read from the log. Most tests boot the game and call for
 * pulses through its services, while the last two build a single part without it. The checks cover
 * the gates a pulse has to pass: the stored switch, the device tier, the minimum gap, the
 * strongest type allowed and a temporary block.
 */
#include "engine/device/DeviceFacts.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"
#include "presentation/haptics/DeviceHapticsSystemComposer.h"
#include "presentation/haptics/HapticFeedbackSettings.h"
#include "presentation/haptics/HapticFeedbackSystem.h"
#include "presentation/haptics/HapticToggleButton.h"
#include "presentation/haptics/internal/HapticFeedbackOptions.h"
#include "runtime/device/SystemInfo.h"
#include "tests/support/BootedGame.h"
#include "tests/support/RunCommand.h"
#include "tests/support/WrittenContent.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::HapticFeedback;
using Engine::DeviceFacts;
using Engine::MakeRef;
using Engine::Resources;
using testing::ElementsAre;
using testing::IsEmpty;
using Type = HapticFeedbackType;
using Words = std::vector<std::string>;

namespace {

/// What the stand-in phone has played, and the warnings on the way.
class Hand {
public:
    // Hands over the pulses and forgets them, so each check covers what came since the last one.
    // times isn't emptied and goes on covering the whole test.
    Words Felt() { return std::exchange(pulses, {}); }

    Words warnings;
    std::vector<double> times;

private:
    Words pulses;
    // Declared last, so the vectors exist before the first line can arrive and outlive the
    // subscription. The handler holds this, so a Hand has to stay where it was built.
    Engine::Subscription written = Engine::Log::Written().Subscribe([this](const Engine::LogMessage& line) {
        constexpr std::string_view Mark = "Haptics: ";
        if (line.text.starts_with(Mark)) {
            pulses.push_back(line.text.substr(Mark.size()));
            times.push_back(Engine::Clock::RealTime());
        } else if (line.kind == Engine::LogKind::Warning && line.text.starts_with("[HapticFeedback")) {
            warnings.push_back(line.text);
        }
    });
};

// Changes a copy of the current facts and sets it as a whole, so the facts that a test doesn't
// mention keep their values.
template <class Change> void ChangeDevice(const Change& change)
{
    DeviceFacts facts = DeviceFacts::Current();
    change(facts);
    DeviceFacts::Set(facts);
}

struct GameHaptics : testing::Test, BootedGame, Hand {
    void Enter()
    {
        StartAsGuest("01-Picnic");
        WaitForLevel();
    }
    // Collects the first active element it finds and leaves both loops at once, so that no
    // iterator is used after the world has changed.
    void Swallow() const
    {
        for (const auto& [id, elements] : Level().World().Elements().ActiveElementsById()) {
            if (elements.begin() != elements.end()) {
                Level().World().CollectElement(**elements.begin());
                return;
            }
        }
    }
    // The 0.1 s afterwards are longer than the least gap of 0.08 s, so two calls in a row don't
    // swallow each other's pulse.
    void Pulse(Type type)
    {
        Get<IHapticFeedback>()->StartHapticFeedback(type);
        host.Run(0.1f);
    }
    static Client::HapticToggleButton& MakeToggle()
    {
        return Engine::Scene::Copy(Resources::Load<Client::HapticToggleButton>("Interface/HapticsToggle"));
    }
    // Returns the loaded asset itself, so a change made through it applies to the running game
    // from the next pulse on.
    static HapticFeedbackOptions& Options()
    {
        return *Resources::Load<HapticFeedbackOptions>(HapticFeedbackOptions::PATH);
    }
    bool& StoredSwitch() const
    {
        return Get<Korvane::IUserSettings>()->GetSettings<Client::HapticFeedbackPersistableState>()->IsEnabled;
    }
};

} // namespace

// The pulse isn't there right after the swallow but comes while the host runs. Twelve swallows in
// twelve frames then shrink to three pulses. times also holds the first pulse, so its distance to
// the second is checked as well.
TEST_F(GameHaptics, ASwallowedThingIsOneLightPulseAndNoTwoComeCloserThanTheGap)
{
    Enter();
    Swallow();
    EXPECT_THAT(Felt(), IsEmpty());
    host.Run(0.2f);
    EXPECT_THAT(Felt(), ElementsAre("light impact"));

    for (int frame = 0; frame < 12; ++frame) {
        Swallow();
        host.Step();
    }
    host.Step();
    EXPECT_EQ(Felt().size(), 3u);
    for (size_t i = 1; i < times.size(); ++i)
        EXPECT_GE(times[i] - times[i - 1], 0.08);
}

TEST_F(GameHaptics, OffIsStillAtOnceAndAfterARestart)
{
    Start();
    MakeToggle().button->Click();
    Pulse(Type::Light);
    EXPECT_THAT(Felt(), IsEmpty());

    // The restart shows that the switch was stored and not only held in memory. The toggle made
    // afterwards has to start in the off state, or the next click would turn the wrong way.
    QuitAndStartAgain();
    Pulse(Type::Light);
    EXPECT_THAT(Felt(), IsEmpty());
    const Client::HapticToggleButton& toggle = MakeToggle();
    EXPECT_TRUE(toggle.disableIcon->IsActive());
    toggle.button->Click();
    Pulse(Type::Light);
    EXPECT_THAT(Felt(), ElementsAre("light impact"));
    EXPECT_TRUE(StoredSwitch());
}

// The model is changed before Start, so the game comes up with it. Enable can't get a pulse past
// the tier, and Disable leaves the stored switch on, so the player's choice isn't lost on such a
// device.
TEST_F(GameHaptics, ADeviceOfTierNormalHasNoPulseAndNoToggleAndKeepsTheStoredSwitch)
{
    ChangeDevice([](DeviceFacts& facts) { facts.model = "Nobody knows it"; });
    Start();
    EXPECT_FALSE(MakeToggle().GetSceneObject().IsActive());
    Get<IHapticFeedbackSettings>()->Enable();
    Pulse(Type::Light);
    EXPECT_THAT(Felt(), IsEmpty());
    Get<IHapticFeedbackSettings>()->Disable();
    EXPECT_TRUE(StoredSwitch());
}

TEST_F(GameHaptics, PulsesAreHeldToTheCapAndAnUndefinedOneCostsOneLogLine)
{
    Start();
    // A type above the cap is lowered to it, as Heavy under Medium shows, and a type below it
    // passes unchanged. The result isn't always the name of the cap: Error under Success is felt
    // as a warning.
    const struct {
        Type cap;
        Type asked;
        const char* felt;
    } cases[] = {
        {Type::Medium, Type::Light, "light impact"},
        {Type::Medium, Type::Heavy, "medium impact"},
        {Type::Heavy, Type::Success, "heavy impact"},
        {Type::Success, Type::Error, "warning"},
        {Type::Success, Type::Warning, "warning"},
        {Type::Success, Type::Success, "success"},
    };
    for (const auto& one : cases) {
        Options().androidStrongestHapticFeedbackType = one.cap;
        Pulse(one.asked);
        EXPECT_THAT(Felt(), ElementsAre(one.felt));
    }

    // Subscribed only after the table, whose pulses would set it off. From here on nothing may be
    // announced that isn't played.
    const Engine::Subscription started =
        Get<IHapticFeedbackEvents>()->OnVibrationStart().Subscribe([] { ADD_FAILURE() << "Nothing was played"; });
    // The same undefined type is sent twice to show that the warning comes once. The device
    // without vibration stays silent without adding a second warning.
    Pulse(static_cast<Type>(17));
    Pulse(static_cast<Type>(17));
    ChangeDevice([](DeviceFacts& facts) { facts.canVibrate = false; });
    Pulse(Type::Light);
    EXPECT_THAT(Felt(), IsEmpty());
    EXPECT_EQ(warnings.size(), 1u);
}

TEST_F(GameHaptics, TheConsoleBlocksForSecondsAndLoopsPulsesWithPauses)
{
    Start();
    // The later block of 0.1 s must not shorten the one of 1 s. The last pulse is asked for at 0.9
    // s and is still held back.
    RunCommand("BlockHapticFeedbacks", {"1"});
    RunCommand("BlockHapticFeedbacks", {"0.1"});
    RunCommand("HapticFeedback.Play", {"collect"});
    host.Run(0.9f);
    Pulse(Type::Light);
    EXPECT_THAT(Felt(), IsEmpty());

    RunCommand("SetLoopedHapticType", {"Medium"});
    RunCommand("SetLoopedDelay", {"0.12"});
    // The clock stands at about 0.9 + 0.1 = 1 s, and this frame carries it past the end of the
    // block before the loop starts.
    host.Step();
    RunCommand("StartVibrationLoop");
    // Twenty pulses in 3 s are one every 0.15 s, so a round takes somewhat longer than the delay
    // of 0.12 s alone.
    host.Run(3.0f);
    EXPECT_EQ(Felt(), Words(20, "medium impact"));

    RunCommand("TurnOff");
    RunCommand("Vibrate", {"Heavy"});
    EXPECT_FALSE(StoredSwitch());
    EXPECT_THAT(Felt(), ElementsAre("heavy impact")) << "the back end's own command passes no gate";
}

// Low is refused on both platforms, while None and High are allowed on both. Normal is the row
// that tells them apart: refused on Android, allowed elsewhere.
TEST(HapticDeviceTiers, AndroidNeedsAHighOrUnknownTierAndOthersAnyButLow)
{
    using namespace KorvaneModules::TieredPerformance::Model;
    using enum Tier::TierType;
    struct FixedTier final : IDeviceTier {
        Engine::Event<const Tier&>& TierChanged() override { return changed; }
        const Tier& GetTier() override { return tier; }
        void SetTierAndQuit(Tier::TierType) override { }
        void UseDefaultTierAndQuit() override { }

        Engine::Event<const Tier&> changed;
        Tier tier;
    } device;
    for (const auto& [tier, onAndroid, elsewhere] : {std::tuple(None, true, true), std::tuple(Low, false, false),
             std::tuple(Normal, false, true), std::tuple(High, true, true)}) {
        device.tier.CurrentTier = tier;
        SCOPED_TRACE(static_cast<int>(tier));
        EXPECT_EQ(Client::HapticDeviceTierSettings(device, Engine::Platform::Android).AllowHaptics(), onAndroid);
        EXPECT_EQ(Client::HapticDeviceTierSettings(device, Engine::Platform::IPhone).AllowHaptics(), elsewhere);
    }
}

// The id knock is written twice, and the first entry wins: its sequence starts with a heavy pulse,
// while the second would give a medium one.
TEST(HapticContent, MissingOptionsAndUnknownOrDoubleIdsCostOneLogLineEach)
{
    struct AlwaysOn final : IHapticFeedbackSettings {
        bool IsEnabled() const override { return true; }
        void Enable() override { }
        void Disable() override { }
    };
    WrittenContent content;
    content.Write("HapticFeedbackSequencesDatabase/All.json", R"({
        "kind": "data", "type": "HapticFeedbackSequencesDatabase", "hapticFeedbackSequences": [
            {"Id": "knock", "steps": [{"hapticFeedbackType": "Heavy"}, {"hapticFeedbackType": "Medium"},
                {"isDelayEntry": true, "delay": 0.2}, {"hapticFeedbackType": "Light"}]},
            {"Id": "knock", "steps": [{"hapticFeedbackType": "Medium"}]}]})");
    Engine::TestHost& host = content.Start();
    // Created before the system, so that warnings raised while it is being built are heard too.
    Hand hand;
    const HapticFeedbackSystem system(
        MakeRef<AlwaysOn>(), MakeRef<KorvaneModules::SystemInfoHelperModule::SystemInfo>());
    IHapticFeedbackSequencePlayer& player = *system.hapticFeedbackSequencesPlayer;

    player.Play("knock", 0.0f);
    host.Run(0.5f);
    EXPECT_THAT(hand.Felt(), IsEmpty()) << "without a back end";

    const KorvaneModules::DeviceHapticsPlugin::DeviceHapticsSystemComposer backEnd(system.hapticFeedbackDecorator);
    int announced = 0;
    const Engine::Subscription started =
        system.hapticFeedbackEvents->OnVibrationStart().Subscribe([&] { ++announced; });
    player.Play("purr", 0.0f);
    player.Play("purr", 0.0f);
    // Nothing may come in the first 0.45 s because of the delay of 0.5 s. Heavy follows at 0.5,
    // Medium falls into the gap right behind it and is dropped, and Light comes 0.2 s later. Two
    // pulses are therefore felt and two announced, not three.
    player.Play("knock", 0.5f);
    host.Run(0.45f);
    EXPECT_THAT(hand.Felt(), IsEmpty());
    host.Run(0.5f);
    EXPECT_THAT(hand.Felt(), ElementsAre("heavy impact", "light impact"));
    EXPECT_EQ(announced, 2);
    // The options are missed only when a pulse reaches the back end, so their warning comes last,
    // and once for both pulses.
    EXPECT_THAT(hand.warnings,
        ElementsAre("[HapticFeedbackSequencesDatabase] Found duplicated id entry: knock",
            "[HapticFeedbackSequencesDatabase] Entry with id purr not found.",
            testing::HasSubstr("HapticFeedbackOptions")));
}
