/*
 * Drives the components that turn presses, clicks, animations and world events into sounds, and
 * compares the names of the clips that then play. MakeButton puts a trigger on a button, Heard
 * performs one action and returns what is playing right after it, and HeardOfClick does so for a
 * click. The last test moves one element through several worlds, with OnlyAWorld handing each of
 * them to the component under test.
 */
#include "engine/scene/Scene.h"
#include "engine/types/TypeInfo.h"
#include "engine/types/Types.h"
#include "level/effects/SoundReactions.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"
#include "presentation/audio/SoundTriggers.h"
#include "tests/presentation/audio/GameSound.h"
#include "tests/support/EmptyLevelServices.h"

using namespace KorvaneModules::Audio;
using namespace Quobelt::AudioCore;
using Engine::Button;
using Engine::Handle;
using Engine::Scene;
using Engine::SceneObject;
using KorvaneModules::ComponentLifecycle::LifecycleBroadcaster;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// Levels of which only the world matters.
class OnlyAWorld final : public EmptyLevelServices {
public:
    explicit OnlyAWorld(KorvaneModules::Quarlow::IWorld& world)
        : world(world)
    {
    }
    KorvaneModules::Quarlow::IWorld& World() override { return world; }

private:
    // Borrowed: the world has to outlive the use of these services.
    KorvaneModules::Quarlow::IWorld& world;
};

} // namespace

struct SoundTriggers : testing::Test {
    /// A button as templates have it: the announcer comes last.
    template <class Trigger> static Trigger& MakeButton()
    {
        SceneObject& object = Scene::Create("Button");
        object.AddComponent<Button>();
        Trigger& trigger = object.AddComponent<Trigger>();
        object.AddComponent<LifecycleBroadcaster>();
        return trigger;
    }
    /// What is heard of a call, alone.
    template <class Call> std::vector<std::string> Heard(const Call& call)
    {
        // Lets earlier effects run out, so that the list shows what the call started. Music goes
        // on through the wait and still appears in it.
        host.Run(1.5f);
        call();
        return Playing();
    }
    std::vector<std::string> HeardOfClick(const Engine::Component& trigger)
    {
        return Heard([&] { trigger.GetSceneObject().Find<Button>()->Click(); });
    }

    Engine::TestHost host;
    GameSound sound;
};

TEST_F(SoundTriggers, AButtonSoundsWhenItIsPressedUnlessItIsOff)
{
    auto& trigger = MakeButton<ButtonSoundTrigger>();
    trigger.soundType = ButtonSound::Back;
    // The sound belongs to the press, so the handler is called directly and no click is needed.
    EXPECT_THAT(Heard([&] { trigger.PointerDown({}); }), ElementsAre("ButtonBack"));
    trigger.GetSceneObject().Find<Button>()->isInteractable = false;
    EXPECT_THAT(Heard([&] { trigger.PointerDown({}); }), IsEmpty());
}

TEST_F(SoundTriggers, AToggleSoundsByTurnsOrAsItsDeciderSays)
{
    auto& trigger = MakeButton<ToggleButtonSoundTrigger>();
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("ButtonSelection"));
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("ButtonDeselection"));
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("ButtonSelection"));
    // From here the decider's state counts and not the turn: while it is active a click deselects,
    // even twice in a row, and while it is inactive a click selects.
    trigger.selectToggleDecider = Scene::Create("Tick");
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("ButtonDeselection"));
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("ButtonDeselection"));
    trigger.selectToggleDecider->SetActive(false);
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("ButtonSelection"));
}

TEST_F(SoundTriggers, AButtonPlaysASoundOfItsOwnAndLowersTheMusic)
{
    Client::Quarlow::GameAudio::PlayMusic(MakeAsset<MusicAsset>({"Music"}));
    auto& effect = Scene::Create("Effect").AddComponent<SoundEffectTrigger>();
    effect.soundEffect = MakeAsset<SoundEffectAsset>({"Gong"});
    effect.soundEffect->dockMusicWhenPlayed = true;
    effect.soundEffect->dockDuration = 1.0f;
    auto& trigger = MakeButton<CustomButtonSoundTrigger>();
    // No effect is assigned yet, so the click adds nothing to the music.
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("Music"));
    trigger.clickSound = effect;
    EXPECT_THAT(HeardOfClick(trigger), ElementsAre("Music", "Gong"));
    // Half a second into a dock of 1 s the music, first in the list because it started first, is
    // at half volume.
    host.Run(0.5f);
    EXPECT_EQ(Engine::Audio::Current().PlayingSources().front()->Volume(), 0.5f);

    // Long enough for the dock to end. The same asset played through GameAudio then leaves the
    // music at full volume: dockMusicWhenPlayed takes effect when the trigger plays it.
    host.Run(2.0f);
    Client::Quarlow::GameAudio::PlaySound(effect.soundEffect);
    host.Run(0.5f);
    EXPECT_EQ(Engine::Audio::Current().PlayingSources().front()->Volume(), 1.0f) << "through the facade it never does";
}

TEST_F(SoundTriggers, ContentCallsOnlyWhatIsOpenToIt)
{
    // Announced before the calls, since binding "Destroyed" ends in this error and the effect
    // stays alive.
    host.ExpectError("has no operation");
    auto& effect = Scene::Create("Effect").AddComponent<SoundEffectTrigger>();
    effect.soundEffect = MakeAsset<SoundEffectAsset>({"Gong"});
    const auto bind = [&](const char* operation) {
        Button& button = Scene::Create("Button").AddComponent<Button>();
        button.actions.push_back({effect, operation, ""});
        return Heard([&] { button.Click(); });
    };
    EXPECT_THAT(bind("Play"), ElementsAre("Gong"));
    EXPECT_THAT(bind("Destroyed"), IsEmpty());
    EXPECT_TRUE(effect.IsAlive());
}

TEST_F(SoundTriggers, AnimationsPlaySoundsThroughThePlayerOnTheirObject)
{
    auto& player = Scene::Create("Animated").AddComponent<SoundEffectPlayerForAnimation>();
    EXPECT_THAT(Heard([&] { player.PlaySound(MakeAsset<SoundEffectAsset>({"Step"})); }), ElementsAre("Step"));
    EXPECT_THAT(Heard([&] { player.PlaySound(nullptr); }), IsEmpty());
}

TEST_F(SoundTriggers, APooledElementSoundsOnceInEachWorldAndOnlyForItself)
{
    SceneObject& object = Scene::Create("Star");
    auto& star = object.AddComponent<KorvaneModules::Quarlow::Element>();
    auto& reactions = object.AddComponent<Code::Client::Quarlow::SoundReactions>();
    reactions.collectSound = MakeAsset<SoundEffectAsset>({"Twinkle"});
    auto& other = Scene::Create("Stone").AddComponent<KorvaneModules::Quarlow::Element>();

    Handle<KorvaneModules::Quarlow::BaseWorld> last;
    for (int level = 0; level < 3; ++level) {
        auto& world = Scene::Create("World").AddComponent<KorvaneModules::Quarlow::BaseWorld>();
        const auto services = Engine::MakeRef<OnlyAWorld>(world);
        reactions.InjectService(services);
        // The component must still listen only once; a second subscription would put another
        // Twinkle in the list.
        reactions.InjectService(services); // From the pool, within the same level.
        EXPECT_THAT(Heard([&] { world.ElementCollected().Raise(star); }), ElementsAre("Twinkle"));
        EXPECT_THAT(Heard([&] { world.ElementCollected().Raise(other); }), IsEmpty());
        // The world before this one still exists and can still raise its event, but the component
        // must have left it when the new one was injected.
        if (last)
            EXPECT_THAT(Heard([&] { last->ElementCollected().Raise(star); }), IsEmpty());
        last = world;
    }
    Scene::Destroy(object);
    host.Step();
    // Nothing is compared here: the destroyed component must have unsubscribed, or the event would
    // reach an object that is gone.
    last->ElementCollected().Raise(other);
}
