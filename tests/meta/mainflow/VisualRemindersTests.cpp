/*
 * Checks how VisualReminders groups, hands out and clears reminders by their concrete type.
 * Reminders of one type stay together in the order of adding, and the types follow one another.
 */
#include "meta/mainflow/VisualReminders.h"

#include <gtest/gtest.h>

using namespace Client;

namespace {

// The number serves only to make distinct types, since the container tells reminders apart by
// type.
template <int> struct Reminder final : IVisualReminder {
    const std::vector<VisualReminderReward>& Rewards() const override { return rewards; }
    std::vector<VisualReminderReward> rewards;
};

} // namespace

TEST(VisualReminders, ComeTypeByTypeAndAreClearedSo)
{
    VisualReminders reminders;
    const auto a = MakeRef<Reminder<1>>();
    const auto b = MakeRef<Reminder<2>>();
    const auto c = MakeRef<Reminder<1>>();
    // Adding a for the second time changes nothing: it is listed once, in its first place.
    for (const auto& reminder : {a, c, a})
        reminders.AddReminder(reminder);
    reminders.AddReminder(b);
    EXPECT_EQ(reminders.IterateReminders(), (std::vector<Ref<IVisualReminder>>{a, c, b}));
    reminders.ClearReminders<Reminder<1>>();
    EXPECT_EQ(reminders.IterateReminders(), (std::vector<Ref<IVisualReminder>>{b}));
}

TEST(VisualReminders, AreClaimedInTheOrderOfAddingUntilNoneIsLeft)
{
    VisualReminders reminders;
    const std::vector added = {MakeRef<Reminder<1>>(), MakeRef<Reminder<1>>(), MakeRef<Reminder<1>>()};
    for (const auto& reminder : added)
        reminders.AddReminder(reminder);
    EXPECT_TRUE(reminders.HasReminder(added[1]));
    EXPECT_FALSE(reminders.HasAnyReminders<Reminder<2>>());

    std::vector<Ref<Reminder<1>>> claimed;
    Ref<Reminder<1>> next;
    // The claim that finds nothing returns false and also empties next, which still held the last
    // reminder.
    while (reminders.ClaimNextReminder(next))
        claimed.push_back(next);
    EXPECT_EQ(claimed, added);
    EXPECT_FALSE(next);
    EXPECT_FALSE(reminders.HasAny());
    // A reminder already claimed may be cleared again, because its type is known. A type that was
    // never added throws instead.
    EXPECT_NO_THROW(reminders.ClearReminder(added[0]));
    EXPECT_THROW(reminders.ClearReminder(MakeRef<Reminder<2>>()), std::out_of_range);
}
