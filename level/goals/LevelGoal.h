#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace Client::Quarlow {

/// So many elements of one id. A bonus level counts points up instead.
class LevelGoal {
public:
    LevelGoal(std::string id, int amount)
        : id(std::move(id))
        , amount(amount)
        , total(amount)
    {
    }

    const std::string& Id() const { return id; }
    /// Still to be collected; in a bonus level the points so far.
    int Amount() const { return amount; }
    /// What it began with.
    int Total() const { return total; }
    bool IsCompleted() const { return amount <= 0; }

    /// Counts one element; false when it isn't asked for.
    bool TryToCollect(std::string_view elementId);
    void IncreaseAmount(int added) { amount += added; }

private:
    std::string id;
    int amount;
    int total;
};

} // namespace Client::Quarlow
