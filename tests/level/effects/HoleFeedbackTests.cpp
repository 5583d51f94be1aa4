/*
 * Plays whole levels and checks which sounds and particle effects come from swallowing, boosters
 * and growth. Sounds go through GameAudio into a recorder that the fixture installs, and asking
 * for them empties the record. Effects are read live from the children of the hole, so asking
 * twice gives the same answer while they play. Within a test the sound checks therefore build on
 * each other: each covers just what happened since the one before.
 */
#include "tests/level/boosters/BoosterFixture.h"

#include "engine/render/Particles.h"
#include "engine/ui/TextLabel.h"
#include "presentation/audio/GameAudio.h"
#include "tests/support/HeardSounds.h"

using namespace Client::Quarlow;
using namespace Engine;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::IsEmpty;

namespace {

struct HoleFeedback : BoosterFixture {
    HoleFeedback()
    {
        // The recorder goes in before the level starts, so a sound made during the start would be
        // caught too. GameAudio keeps it in static state, which the destructor resets for the next
        // test.
        GameAudio::Initialize(ear);
        StartLevel();
    }
    ~HoleFeedback() override { GameAudio::ResetStaticState(); }

    /// Since the last question.
    std::vector<std::string> Heard() { return std::exchange(ear->names, {}); }
    /// The effects on the hole of which every layer plays.
    std::vector<std::string> Seen()
    {
        std::vector<std::string> names;
        for (const auto& child : services->Hole().GetSceneObject().Children()) {
            const auto layers = child->FindAllBelow<Particles>();
            // all_of is true for an empty range, so a child without particles has to be ruled out
            // first. One layer that has stopped is enough to leave the effect out.
            if (!layers.empty() && std::ranges::all_of(layers, [](const auto& layer) { return layer->IsPlaying(); }))
                names.push_back(child->Name());
        }
        return names;
    }
    std::string Label() { return OnHole<TextLabel>()->Text(); }

    Ref<HeardSounds> ear = MakeRef<HeardSounds>();
};

} // namespace

TEST_F(HoleFeedback, EachSwallowedThingIsHeardOnceWithTheUsualSoundAndItsOwnOnTop)
{
    for (const char* id : {"Apple", "Car", "Apple"})
        World().CollectElement(Put(id, 5.0f, 0.0f));
    // Three things give four sounds: only the car adds one of its own, right after the usual one.
    EXPECT_THAT(Heard(), ElementsAre("SwallowSmall", "SwallowSmall", "SwallowBig", "SwallowSmall"));
    EXPECT_THAT(Seen(), IsEmpty());
}

TEST_F(HoleFeedback, ABombGoesOff)
{
    World().CollectElement(Put("Bomb", 5.0f, 0.0f));
    EXPECT_THAT(Heard(), ElementsAre("SwallowSmall", "Bomb"));
    EXPECT_THAT(Seen(), ElementsAre("Explosion"));
}

TEST_F(HoleFeedback, InLevelAfterLevelEachBoosterIsHeardOnceAndShowsItsEffect)
{
    struct Case {
        const char* id;
        std::vector<std::string> effects;
    };
    for (const Case& one : {Case{"TimeFreeze", {}}, Case{"GoalCompass", {}}, Case{"Magnet", {"Magnet"}},
             Case{"TimedSizeIncrease", {"TimedSizeUp"}}, Case{"PermanentSizeIncrease", {"SizeUp"}},
             Case{"ObjectScoreIncreaser", {"SizeUp"}}, Case{"TimeIncrease", {"TimeUp"}},
             Case{"ObjectTimerIncreaser", {"TimeUp"}}}) {
        SCOPED_TRACE(one.id);
        Put("Apple", 12.0f, 0.0f); // for compass and magnet
        Run(one.id);
        std::vector<std::string> heard = Heard();
        // Boosters that change the size also make the label sound. It is taken out wherever it
        // stands, so exactly the booster's own sound must remain.
        std::erase(heard, "SizeLabel");
        EXPECT_THAT(heard, ElementsAre(one.id));
        EXPECT_THAT(Seen(), ElementsAreArray(one.effects));
        // The next booster gets a new level. Anything that survived the old one would show up as a
        // second sound or a stray effect.
        EndLevel();
        host.Step();
        StartLevel();
    }
}

TEST_F(HoleFeedback, TheLabelFollowsEverySizeAndSoundsAboveTheFirst)
{
    EXPECT_EQ(Label(), "Size 1");
    EXPECT_THAT(Heard(), IsEmpty());

    World().GetSystem<Client::CollectionHoleSizeIncreaser>()->AddScore(1000);
    host.Run(0.05f);
    EXPECT_EQ(Label(), "Size 2");
    EXPECT_THAT(Heard(), ElementsAre("SizeLabel"));
    EXPECT_THAT(Seen(), ElementsAre("Growth"));

    // Twenty levels on top of level 2 go past the last one, hence "Max". At 0.5 s the addition of
    // 1 s still runs, at 1.5 s it is over; the way up and the way back make one sound each.
    Growth().AddTemporarySizeAddition(20, 1.0f);
    host.Run(0.5f);
    EXPECT_EQ(Label(), "Max");
    host.Run(1.0f);
    EXPECT_EQ(Label(), "Size 2");
    EXPECT_THAT(Heard(), ElementsAre("SizeLabel", "SizeLabel"));
}

TEST_F(HoleFeedback, TheKeysZAndXResizeTheHoleInDevelopmentBuildsOnly)
{
    const auto type = [this](Key key) {
        host.Press(key);
        host.Step();
        host.Release(key);
        host.Step();
    };
    type(Key::X);
    type(Key::X);
    type(Key::Z);
    // Two steps up and one down from level 1 give 2. In other builds the keys do nothing and the
    // level stays at 1.
    EXPECT_EQ(Growth().SizeLevel(), QUARLOW_DEVELOPMENT ? 2 : 1);
    EXPECT_EQ(Seen().size(), QUARLOW_DEVELOPMENT ? 1u : 0u);
}
