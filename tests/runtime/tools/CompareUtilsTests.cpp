/*
 * Checks how CompareUtils::AreObjectsEqual decides that two values are equal: it compares the
 * members that a type has registered, not its memory. Toy and Kite are sample types that describe
 * themselves to the type registry, and the fixture adds them once before the first test runs. The
 * tests then vary one thing at a time: a member, the type, a circle of references or an item's id.
 */
#include "economy/items/GameItemAmount.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/tools/CompareUtils.h"

#include <gtest/gtest.h>

namespace CompareTests {

using namespace KorvaneModules;
using RuntimeTools::CompareUtils;

struct Toy {
    virtual ~Toy() = default;

    std::string name = "ball";
    std::vector<int32_t> sizes = {1, 2};
    std::optional<float> weight = 0.5f;
    OrderedMap<std::string, bool> flags = {{"round", true}};
    // Lets a toy refer to itself, which the test with the circle needs.
    std::vector<Ref<Toy>> friends;
    // Left out of Describe, so the comparison can't see a change to it.
    int32_t unregistered = 0;

    // Members are registered in two ways, Json and Stored, and the comparison is expected to cover
    // both: a changed flag counts as much as a changed name.
    static void Describe(TypeDescription<Toy>& type)
    {
        type.Json<&Toy::name>("name")
            .Json<&Toy::sizes>("sizes")
            .Json<&Toy::weight>("weight")
            .Stored<&Toy::flags>("flags")
            .Stored<&Toy::friends>("friends");
    }
};
// Adds no members, so a Kite and a Toy differ by type alone.
struct Kite final : Toy {
    static void Describe(TypeDescription<Kite>& type) { type.Is<Toy>(); }
};

class AreObjectsEqual : public testing::Test {
protected:
    static void SetUpTestSuite() { Engine::Types::AddModule("com.vudaradidave.compare.tests").Add<Toy, Kite>(); }
};

TEST_F(AreObjectsEqual, WalksRegisteredMembersAndLengthsMustMatch)
{
    // Each change is applied to a fresh Toy. Text is compared without regard to case, so "BALL"
    // equals "ball" while "bell" doesn't.
    const struct {
        const char* change;
        void (*apply)(Toy& toy);
        bool staysEqual;
    } cases[] = {
        {"capitals", [](Toy& toy) { toy.name = "BALL"; }, true},
        {"what isn't registered", [](Toy& toy) { toy.unregistered = 1; }, true},
        {"another text", [](Toy& toy) { toy.name = "bell"; }, false},
        {"another element", [](Toy& toy) { toy.sizes[1] = 3; }, false},
        {"a longer list", [](Toy& toy) { toy.sizes.push_back(3); }, false},
        {"an absent value", [](Toy& toy) { toy.weight.reset(); }, false},
        {"another key", [](Toy& toy) { toy.flags = {{"soft", true}}; }, false},
        {"another value", [](Toy& toy) { toy.flags["round"] = false; }, false},
    };
    for (const auto& [change, apply, staysEqual] : cases) {
        Toy changed;
        apply(changed);
        EXPECT_EQ(CompareUtils::AreObjectsEqual(Toy(), changed), staysEqual) << change;
        // The other order matters for lengths: a walk over {1, 2} alone would find nothing
        // different in {1, 2, 3}.
        EXPECT_EQ(CompareUtils::AreObjectsEqual(changed, Toy()), staysEqual) << change;
    }
}

TEST_F(AreObjectsEqual, WhatIsAbsentOrOfAnotherTypeIsUnequal)
{
    // Two absent values are unequal even to each other.
    EXPECT_FALSE(CompareUtils::AreObjectsEqual(Ref<Toy>(), Ref<Toy>()));
    EXPECT_FALSE(CompareUtils::AreObjectsEqual(std::optional<int32_t>(), std::optional<int32_t>()));
    EXPECT_FALSE(CompareUtils::AreObjectsEqual(1, 1.0f));
    // What counts is the type of the object, not of the reference: a Kite held as a Toy differs
    // from a Toy but equals another Kite.
    EXPECT_FALSE(CompareUtils::AreObjectsEqual(Ref<Toy>(MakeRef<Kite>()), MakeRef<Toy>()));
    EXPECT_TRUE(CompareUtils::AreObjectsEqual(Ref<Toy>(MakeRef<Kite>()), MakeRef<Kite>()));
}

TEST_F(AreObjectsEqual, EndsInACircleOfReferences)
{
    const auto a = MakeRef<Toy>();
    const auto b = MakeRef<Toy>();
    // Each toy is its own friend, so a walk that didn't remember where it had been would never
    // end.
    a->friends = {a};
    b->friends = {b};
    EXPECT_TRUE(CompareUtils::AreObjectsEqual(a, b));
    // Opens the circles again, so that no toy is left holding a reference to itself.
    a->friends.clear();
    b->friends.clear();
}

TEST_F(AreObjectsEqual, SeesMembersThatAreFilledOnlyForWriting)
{
    using GameItems::GameItemAmount;
    const GameItemAmount coins({"Inventory", "Coin"}, 5);
    EXPECT_TRUE(CompareUtils::AreObjectsEqual(coins, GameItemAmount({"Inventory", "Coin"}, 5)));
    // The amount is 5 on both sides, so only the item's id can make the difference.
    EXPECT_FALSE(CompareUtils::AreObjectsEqual(coins, GameItemAmount({"Inventory", "Life"}, 5)));
}

} // namespace CompareTests
