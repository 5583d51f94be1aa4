/*
 * Pins down how the list manages its array, its order and its bounds. The tests read the public
 * buffer, whose length is the room, next to size, which counts the elements. They cover growth,
 * the release of removed elements, index checks, and changes made while the list itself is being
 * read. The last one goes through the interface to show that it offers the same operations.
 */
#include "foundation/collections/BetterList.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <memory>
#include <stdexcept>
#include <string>

using KorvaneModules::CollectionUtilities::BetterList;
using testing::ElementsAre;

namespace {

// Makes one element of each character, so "abc" becomes a list of three strings.
BetterList<std::string> Letters(const std::string& letters)
{
    BetterList<std::string> list;
    for (const char letter : letters)
        list.Add(std::string(1, letter));
    return list;
}

} // namespace

TEST(BetterList, GrowsFrom32ByDoublingAndKeepsItsArrayUntilItIsReleased)
{
    BetterList<int> list;
    for (int i = 0; i < 65; ++i) {
        list.Add(i);
        // The room grows when an element no longer fits: adding number 33 (i = 32) makes it 64,
        // and adding number 65 makes it 128.
        EXPECT_EQ(list.buffer.size(), i < 32 ? 32u : i < 64 ? 64u : 128u);
    }
    EXPECT_EQ(list[64], 64);
    // Comparing the address after Clear shows that the array itself is kept, not replaced by one
    // of equal length.
    const int* const array = list.buffer.data();
    list.Clear();
    EXPECT_EQ(list.size, 0);
    EXPECT_EQ(list.buffer.data(), array);
    EXPECT_EQ(list.buffer.size(), 128u);
    list.Release();
    EXPECT_TRUE(list.buffer.empty());
}

TEST(BetterList, LetsGoOfWhatIsTakenOut)
{
    using Item = std::shared_ptr<int>;
    // Each way must also clear the slot in the buffer. Lowering the size alone would leave a copy
    // of the pointer there and keep the item alive.
    const struct {
        const char* name;
        void (*takeOut)(BetterList<Item>& list);
    } cases[] = {
        {"Pop", [](auto& list) { list.Pop(); }},
        {"RemoveAt", [](auto& list) { list.RemoveAt(1); }},
        {"Remove", [](auto& list) { list.Remove(list[1]); }},
        {"Clear", [](auto& list) { list.Clear(); }},
        {"Release", [](auto& list) { list.Release(); }},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        BetterList<Item> list;
        list.Add(std::make_shared<int>(1));
        // Sits at index 1 and is also the last element, so all five ways take it out. A count of 1
        // then means that this variable is the sole owner.
        const Item item = std::make_shared<int>(2);
        list.Add(item);
        test.takeOut(list);
        EXPECT_EQ(item.use_count(), 1);
    }
}

TEST(BetterList, ThrowsForIndexesOutsideItsElements)
{
    BetterList<std::string> list;
    EXPECT_THROW(list.Pop(), std::out_of_range);
    EXPECT_THROW(list.Peek(), std::out_of_range);
    list = Letters("abc");
    EXPECT_THROW(list[-1], std::out_of_range);
    EXPECT_THROW(list[3], std::out_of_range); // There is room, but no element.
    EXPECT_THROW(list.RemoveAt(-1), std::out_of_range);
    EXPECT_THROW(list.InsertRange(Letters("x"), 4), std::out_of_range);
    // An index past the end is ignored here, unlike the negative one above, and the list stays as
    // it was.
    list.RemoveAt(5);
    EXPECT_THAT(list, ElementsAre("a", "b", "c"));
}

TEST(BetterList, KeepsTheOrderWhenElementsComeAndGo)
{
    const struct {
        int index;
        // Index 2 equals the size of "ab" and is still valid: it appends.
        const char* result;
    } cases[] = {{0, "xyab"}, {1, "axyb"}, {2, "abxy"}};
    for (const auto& test : cases) {
        BetterList<std::string> list = Letters("ab");
        list.InsertRange(Letters("xy"), test.index);
        EXPECT_THAT(list, testing::ElementsAreArray(Letters(test.result))) << test.index;
    }
    BetterList<std::string> list = Letters("abca");
    // Takes out the first match and leaves the second "a" at the end.
    list.Remove("a");
    EXPECT_THAT(list, ElementsAre("b", "c", "a"));
    EXPECT_EQ(list.Pop(), "a");
    EXPECT_THAT(list.ToArray(), ElementsAre("b", "c"));
    // ToArray has cut the buffer down to the two elements, so its room is no longer 32.
    EXPECT_EQ(list.buffer.size(), 2u);
    EXPECT_TRUE(list.Contains("c"));
    EXPECT_FALSE(list.Contains("a"));
}

TEST(BetterList, AddingAListToItselfDoublesIt)
{
    KorvaneModules::CollectionUtilities::BetterList<int> list;
    for (int i = 0; i < 20; ++i)
        list.Add(i);
    // 20 + 20 elements exceed the room of 32, so the array is replaced while it is also the
    // source. The elements must be read correctly across that move.
    list.AddRange(list); // Beyond the first array.
    ASSERT_EQ(list.size, 40);
    for (int i = 0; i < 40; ++i)
        EXPECT_EQ(list[i], i % 20);
}

TEST(BetterList, AWalkVisitsWhatIsAddedMeanwhile)
{
    BetterList<int> list;
    list.Add(0);
    int visited = 0;
    // The loop fetches begin and end once, so the iterators have to follow the list's current size
    // and array. Numbers 0 to 39 each add a successor, which gives 41 visits.
    for (const int number : list) {
        EXPECT_EQ(number, visited++);
        if (number < 40) // Beyond the first array.
            list.Add(number + 1);
    }
    EXPECT_EQ(visited, 41);
}

TEST(BetterList, CanBeUsedThroughItsInterface)
{
    BetterList<std::string> letters = Letters("ab");
    KorvaneModules::CollectionUtilities::IBetterList<std::string>& list = letters;
    list.InsertRange(std::vector<std::string>{"x", "y"}, 1);
    list.AddRange(list.ToArray());
    // Last gives a reference, so this overwrites the final "b" of a x y b a x y b. Remove then
    // drops the leading "a".
    list.Last() = "z";
    list.Remove("a");
    EXPECT_EQ(std::vector(list.begin(), list.end()), (std::vector<std::string>{"x", "y", "b", "a", "x", "y", "z"}));
    // The predicate gets the element first and the sought item second. "zoo" starts with the
    // element "z", while the reverse order would find nothing.
    EXPECT_TRUE(list.Contains("zoo", [](const auto& element, const auto& item) { return item.starts_with(element); }));
}
