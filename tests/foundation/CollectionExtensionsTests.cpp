/*
 * Tests the free helpers for lists and maps, and those that read constants from type descriptions.
 * Shuffling is made predictable by a random source that returns its upper limit and records what
 * it was asked. The merge and difference helpers get an equality that compares first letters, so
 * the digits after them tell which of two equal elements was kept. The reflection tests describe
 * small types and list their constants.
 */
#include "engine/core/OrderedMap.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "foundation/collections/CollectionExtensions.h"
#include "foundation/collections/IntComparer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <limits>
#include <map>
#include <numeric>
#include <string>
#include <unordered_map>

using testing::ElementsAre;
using Texts = std::vector<std::string>;

namespace {

/// Gives the highest possible numbers and remembers the ranges.
struct HighestRandom final : KorvaneModules::Random::IRandom {
    std::vector<std::pair<int32_t, int32_t>> ranges;
    float GetNextFloat() override { return 1.0f; }
    int32_t Range(int32_t min, int32_t max) override
    {
        ranges.emplace_back(min, max);
        // The upper limit of an integer range is exclusive, so this is the highest number allowed.
        return max - 1;
    }
    float RangeFloat(float, float max) override { return max; }
};

// Reads the first character without a check, so it is meant for texts that aren't empty.
bool SameLetter(const std::string& a, const std::string& b)
{
    return a[0] == b[0];
}

enum class Stride { Short = 2, Long = 5 };
void Describe(Engine::TypeDescription<Stride>& type)
{
    type.Value(Stride::Short, "Short").Value(Stride::Long, "Long");
}

struct Pace {
    int32_t steps;

    // Pace is still incomplete inside its own body, so the value has to be defined after the
    // class.
    static const Pace Slow;
    static void Describe(Engine::TypeDescription<Pace>& type)
    {
        // The order matters to the test below: a read-only object stands between the numbers, and
        // a text comes last.
        type.Constant("Fewest", 1).ReadOnly<&Slow>("Slow").Constant("Most", 9).Constant("Unit", "steps");
    }
};
const Pace Pace::Slow = {3};

} // namespace

TEST(CollectionExtensions, ShuffleDrawsOneNumberLessThanThereAreElements)
{
    HighestRandom random;
    Texts list = {"a", "b", "c"};
    CollectionExtensions::Shuffle(list, random);
    // The first draw gives 2 and swaps a with c, making c b a. The second draws from 1 to 2, gets
    // 2 and swaps b with a, making c a b.
    EXPECT_THAT(list, ElementsAre("c", "a", "b"));
    EXPECT_THAT(random.ranges, ElementsAre(std::pair(0, 3), std::pair(1, 3)));

    random.ranges.clear();
    Texts one = {"a"};
    CollectionExtensions::Shuffle(one, random);
    // A single element can't change its place, so this must return without drawing a number.
    CollectionExtensions::ShuffleNoSameIndices(one, random);
    EXPECT_TRUE(random.ranges.empty());
}

TEST(CollectionExtensions, ShuffleNoSameIndicesMovesEveryElement)
{
    for (int size = 2; size < 20; ++size) {
        // Each value equals its index, so a value found at its own index would be an element that
        // didn't move.
        std::vector<int32_t> list = CollectionExtensions::Range(0, size);
        CollectionExtensions::ShuffleNoSameIndices(list);
        for (int i = 0; i < size; ++i)
            EXPECT_NE(list[static_cast<size_t>(i)], i);
    }
}

TEST(CollectionExtensions, MapsAnswerWithDefaultsAndCountersWrapRound)
{
    Engine::OrderedMap<std::string, int32_t> counters;
    EXPECT_EQ(CollectionExtensions::GetValueOrDefault(counters, "a"), 0);
    // Asking for a missing key gives the default and must not add the key.
    EXPECT_FALSE(counters.Contains("a"));
    CollectionExtensions::IncreaseSafely(counters, "a", std::numeric_limits<int32_t>::max());
    // The highest value plus 1 wraps round to the lowest. The first call above also shows that a
    // missing counter starts from 0.
    CollectionExtensions::IncreaseSafely(counters, "a", 1);
    EXPECT_EQ(CollectionExtensions::GetValueOrDefault(counters, "a"), std::numeric_limits<int32_t>::min());
    EXPECT_EQ(CollectionExtensions::GetValueOrDefault(std::map<int, std::string>{{1, "one"}}, 1), "one");
}

TEST(CollectionExtensions, LastOfNothingThrows)
{
    Texts list = {"a", "b"};
    EXPECT_EQ(CollectionExtensions::Last(list), "b");
    list.clear();
    EXPECT_THROW(CollectionExtensions::Last(list), std::out_of_range);
    EXPECT_THROW(CollectionExtensions::First(list), std::out_of_range);
}

TEST(CollectionExtensions, MergingKeepsOldElementsThatMatchAndAddsNewOnesOnce)
{
    Texts current = {"A1", "B1", "C1"};
    // A1 and C1 have no partner and go. B1 stays in place of its match B2, D2 is added, and D3 is
    // dropped because it matches D2.
    CollectionExtensions::AddNewAndPruneOld(current, {"B2", "D2", "D3"}, SameLetter);
    EXPECT_THAT(current, ElementsAre("B1", "D2"));
    EXPECT_THAT(
        CollectionExtensions::GetItemsNotIn(Texts{"a", "b", "c", "b"}, Texts{"b"}, SameLetter), ElementsAre("a", "c"));
}

TEST(CollectionExtensions, SwapsByElementOnlyWhenBothAreThere)
{
    Texts list = {"a", "b", "c"};
    CollectionExtensions::Swap(list, std::string("a"), std::string("c"));
    // "x" isn't in the list, so nothing moves, not even "a".
    CollectionExtensions::Swap(list, std::string("a"), std::string("x"));
    EXPECT_THAT(list, ElementsAre("c", "b", "a"));

    std::vector numbers = {2, 0, 1};
    // 0 and 1 are values here, not indexes. Swapping by index would have given 0, 2, 1.
    CollectionExtensions::SwapElements(numbers, 0, 1);
    EXPECT_THAT(numbers, ElementsAre(2, 1, 0));
}

TEST(CollectionExtensions, GetItemsNotInReadsItsListsOnlyWhenItIsWalked)
{
    Texts all = {"a", "b"};
    Texts unwanted;
    // The result refers to both lists and compares them anew on each walk, so they must outlive
    // it. That is why "c", added afterwards, still shows up.
    const auto rest = CollectionExtensions::GetItemsNotIn(all, unwanted, SameLetter);
    all.emplace_back("c");
    EXPECT_THAT(rest, ElementsAre("a", "b", "c"));
    unwanted = {"a", "c"};
    EXPECT_THAT(rest, ElementsAre("b"));
}

TEST(CollectionExtensions, TheIntComparerServesAHashMap)
{
    using KorvaneModules::CollectionUtilities::IntComparer;
    const IntComparer& comparer = IntComparer::Instance();
    // One comparer type serves as both hash and equality, so it is passed twice.
    std::unordered_map<int32_t, std::string, IntComparer, IntComparer> names(0, comparer, comparer);
    names[-1] = "minus one";
    names[1] = "one";
    EXPECT_EQ(names.at(-1), "minus one");
    EXPECT_EQ(comparer.GetHashCode(-7), -7);
}

TEST(CollectionExtensions, ListsTheConstantTextsOfAClassInTheirOrder)
{
    struct Names { };
    Engine::TypeInfo info;
    // The empty text is left out of the result, and the others keep the order in which they were
    // described.
    Engine::TypeDescription<Names>(info).Constant("First", "a").Constant("Empty", "").Constant("Last", "b");
    EXPECT_THAT(CollectionExtensions::GetNonEmptyConstStringValues(info), ElementsAre("a", "b"));
}

TEST(CollectionExtensions, ListsConstantsOfAnyTypeApartFromWellKnownObjects)
{
    Engine::Types::AddModule("com.vudaradidave.collections.tests").Add<Stride, Pace>();
    Texts names;
    std::vector<Stride> strides;
    CollectionExtensions::GetConstNamesAndValues(names, strides);
    EXPECT_THAT(names, ElementsAre("Short", "Long"));
    EXPECT_THAT(strides, ElementsAre(Stride::Short, Stride::Long));

    std::vector<int32_t> numbers; // The last constant is a text.
    // Fails on the text "Unit", but by then the lists have been refilled with the two numbers
    // before it. "Slow" is skipped as a read-only object, not counted as a wrong type.
    EXPECT_THROW(CollectionExtensions::GetConstNamesAndValues(*Engine::Types::Find(typeid(Pace)), names, numbers),
        std::invalid_argument);
    EXPECT_THAT(names, ElementsAre("Fewest", "Most"));
    EXPECT_THAT(numbers, ElementsAre(1, 9));

    std::vector<Pace> paces;
    // The counterpart for read-only objects: it replaces the earlier names and leaves the
    // constants out.
    CollectionExtensions::GetStaticReadonlyNamesAndValues(names, paces);
    EXPECT_THAT(names, ElementsAre("Slow"));
    EXPECT_EQ(paces.at(0).steps, 3);
}
