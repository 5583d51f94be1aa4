/*
 * Checks handles that outlive their targets, references to nothing, and containers that keep the
 * order of insertion. The first handle test takes a target through two stages: marked as dead with
 * its memory still there, and then freed. The container tests remove keys, add them again and
 * compare the order of iteration.
 */
#include "engine/core/Handle.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/OrderedSet.h"
#include "engine/core/Ref.h"

#include <gtest/gtest.h>
#include <memory>

using namespace Engine;

namespace {

struct INamed {
    virtual ~INamed() = default;
    virtual int Number() const = 0;
};
struct Padding {
    virtual ~Padding() = default;
    int64_t padding = 0;
};
// Padding stands before INamed, so the INamed part begins at another address than the Target, and
// a cast between their handles has to move the pointer.
struct Target final : HandleTarget, Padding, INamed {
    explicit Target(int number)
        : number(number)
    {
    }
    int Number() const override { return number; }
    void Die() { MarkDead(); }
    int number;
};

} // namespace

TEST(Handle, TestsAsNoneWhenItsTargetDiesAndThrowsOnceTheMemoryIsGone)
{
    auto target = std::make_unique<Target>(5);
    const Handle<INamed> named = *target;
    const Handle<Target> same = Cast<Target>(named);
    OrderedMap<Handle<INamed>, int> map;
    map.Set(named, 1);
    EXPECT_EQ(same, named);

    target->Die();
    EXPECT_FALSE(named);
    EXPECT_TRUE(named == nullptr);
    // Dead is not yet gone: the handle tests as none, but the arrow still reaches the object until
    // its memory is freed.
    EXPECT_EQ(named->Number(), 5);

    target.reset();
    const Target next(6); // Takes the slot, not the identity.
    EXPECT_FALSE(named);
    EXPECT_EQ(named.Get(), nullptr);
    // The handle has to go on matching its key after the target's death, or the entry could no
    // longer be found.
    EXPECT_EQ(*map.Find(named), 1);
    try {
        named->Number();
        ADD_FAILURE() << "The memory is gone";
    } catch (const NoneError& error) {
        EXPECT_NE(std::string(error.what()).find("INamed"), std::string::npos);
    }
}

TEST(Handle, OfAFreedTargetBecomesOneOfItsVirtualBaseWithoutReadingIt)
{
    struct Shared final : HandleTarget, virtual INamed {
        int Number() const override { return 1; }
    };
    auto target = std::make_unique<Shared>();
    const Handle<Shared> shared = *target;
    target.reset();

    // A pointer to a virtual base is normally found by reading the object, which is freed by now.
    const Handle<INamed> named = shared;
    EXPECT_FALSE(named);
    EXPECT_EQ(named, shared);
}

TEST(Ref, OfNothingThrowsWithTheNameOfItsType)
{
    const Ref<INamed> none;
    try {
        none->Number();
        ADD_FAILURE() << "There is nothing";
    } catch (const NoneError& error) {
        EXPECT_NE(std::string(error.what()).find("INamed"), std::string::npos);
    }
}

TEST(OrderedMap, KeepsTheOrderOfInsertion)
{
    OrderedMap<std::string, int> map = {{"c", 1}, {"a", 2}, {"b", 3}};
    map.Set("c", 4);
    EXPECT_TRUE(map.Remove("a"));
    EXPECT_FALSE(map.Remove("a"));
    map["a"] = 5;
    std::string order;
    for (const auto& [key, value] : map)
        order += key + std::to_string(value);
    EXPECT_EQ(order, "c4b3a5");
    EXPECT_EQ(*map.Find("b"), 3);
}

TEST(OrderedSet, KeepsTheOrderOfInsertionWhateverLeavesAndComesBack)
{
    OrderedSet<int> set = {1, 2, 3, 4, 5, 6};
    for (const int gone : {2, 1, 5, 6, 3})
        EXPECT_TRUE(set.Remove(gone));
    EXPECT_FALSE(set.Remove(3));
    EXPECT_TRUE(set.Add(3));
    EXPECT_TRUE(set.Add(1));
    EXPECT_FALSE(set.Add(4));
    // After the removals 4 is left alone; 3 and 1 line up behind it, and adding 4 again moves
    // nothing.
    EXPECT_EQ(std::vector(set.begin(), set.end()), (std::vector{4, 3, 1}));
    EXPECT_TRUE(set.Remove(3));
    EXPECT_TRUE(set.Contains(1));
    EXPECT_EQ(std::vector(set.begin(), set.end()), (std::vector{4, 1}));
}
