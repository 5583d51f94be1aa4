#pragma once

#include "fibers/Routine.h"

#include <functional>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace Code::Client::Quarlow {

/// A method of one object, under a name. Two are the same when object and name are, wherever they were made.
template <class Result> class NamedMethod {
public:
    /// `name` is a literal. The owner outlives the machine that gets this.
    template <class Owner, class Method>
    NamedMethod(Owner& owner, Method method, std::string_view name)
        : owner(&owner)
        , name(name)
        , call([&owner, method] { return std::invoke(method, owner); })
    {
    }

    Result operator()() const { return call(); }
    std::string_view Name() const { return name; }
    bool operator==(const NamedMethod& other) const { return owner == other.owner && name == other.name; }

private:
    const void* owner;
    std::string_view name;
    std::function<Result()> call;
};

/// The ways out of one state of a `StateMachine`, which owns it.
class State {
public:
    /// What a creature does in a state, and the state's key.
    using StateMethod = NamedMethod<Fibers::Routine>;
    /// Asked in every frame: cheap, and without side effects.
    using StateCondition = NamedMethod<bool>;

    /// A way out that still lacks its reason.
    class _ChangeTo { // NOLINT(bugprone-reserved-identifier)
    public:
        _ChangeTo(State& state, StateMethod stateMethod);

        /// Conditions are asked in the order of adding. Throws for one that the state has already.
        State& When(StateCondition condition) const;
        /// When the state's routine has ended.
        State& WhenDone() const;

    private:
        State& state;
        StateMethod stateMethod;
    };

    [[nodiscard]] _ChangeTo ChangeTo(StateMethod stateMethod);

    /// Where the first condition that holds leads; null when none does.
    const StateMethod* DueChange() const;
    const std::optional<StateMethod>& NextStateWhenDone() const { return nextStateWhenDone; }

private:
    std::vector<std::pair<StateCondition, StateMethod>> conditions;
    std::optional<StateMethod> nextStateWhenDone;
};

} // namespace Code::Client::Quarlow
