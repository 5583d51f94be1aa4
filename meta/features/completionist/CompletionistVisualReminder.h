#pragma once

#include "economy/items/Items.h"
#include "meta/mainflow/VisualReminders.h"

namespace Client {

/// Tokens that are still to fly to the completionist's button.
class CompletionistVisualReminder final : public IVisualReminder {
public:
    explicit CompletionistVisualReminder(int amount)
        : rewards{{Quarlow::Items::COMPLETIONIST, amount}}
    {
    }

    const std::vector<VisualReminderReward>& Rewards() const override { return rewards; }

private:
    const std::vector<VisualReminderReward> rewards;
};

} // namespace Client
