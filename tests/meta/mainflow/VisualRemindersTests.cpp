#include "meta/mainflow/VisualReminders.h"

#include <gtest/gtest.h>

using namespace Client;

namespace {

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
    for (const auto& reminder : {a, c, a})
        reminders.AddReminder(reminder);
    reminders.AddReminder(b);
    EXPECT_EQ(reminders.IterateReminders(), (std::vector<Ref<IVisualReminder>>{a, c, b}));
    reminders.ClearReminders<Reminder<1>>();
    EXPECT_EQ(reminders.IterateReminders(), (std::vector<Ref<IVisualReminder>>{b}));
}
