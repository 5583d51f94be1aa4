#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <algorithm>
#include <concepts>
#include <functional>
#include <vector>

namespace KorvaneModules::PuzzleGames::GameCore {

/// A callback that may take its time: it returns a routine. Returning none costs a frame. Copies are the same hook, so
/// keep one to unregister it.
template <class... Arguments> class Hook {
public:
    using Callback = std::function<Fibers::Routine(Arguments...)>;

    template <class Function>
        requires(!std::same_as<Function, Hook>) && std::is_invocable_r_v<Fibers::Routine, Function&, Arguments...>
    Hook(Function function)
        : callback(MakeRef<Callback>(std::move(function)))
    {
    }

    Fibers::Routine operator()(Arguments... arguments) const { return (*callback)(std::move(arguments)...); }
    bool operator==(const Hook& other) const { return callback == other.callback; }

private:
    Ref<Callback> callback;
};

/// A place in a flow where others may do something that takes frames. Arguments are values.
template <class... Arguments> class IHookList {
public:
    virtual ~IHookList() = default;
    /// A hook that is there twice runs twice.
    virtual void Register(Hook<Arguments...> hook) = 0;
    /// Its first occurrence, if any.
    virtual void Unregister(const Hook<Arguments...>& hook) = 0;
    /// In order, each to its end. It runs those that were there at its first step, whatever they do to the list.
    virtual Fibers::Routine InvokeAll(Arguments... arguments) = 0;
};

template <class... Arguments> class HookList final : public IHookList<Arguments...> {
public:
    void Register(Hook<Arguments...> hook) override { list.push_back(std::move(hook)); }
    void Unregister(const Hook<Arguments...>& hook) override
    {
        if (const auto first = std::ranges::find(list, hook); first != list.end())
            list.erase(first);
    }
    Fibers::Routine InvokeAll(Arguments... arguments) override
    {
        const std::vector<Hook<Arguments...>> hooks = list;
        for (const Hook<Arguments...>& hook : hooks)
            co_yield hook(arguments...);
    }

    auto begin() const { return list.begin(); }
    auto end() const { return list.end(); }

private:
    std::vector<Hook<Arguments...>> list;
};

/// A hook sets it to keep those after it from running.
using BreakOut = Ref<Fibers::EnumeratorResult<bool>>;

/// A hook list that each hook may end.
template <class T> class IBreakableHookList {
public:
    virtual ~IBreakableHookList() = default;
    virtual void Register(Hook<T, BreakOut> hook) = 0;
    virtual void UnRegister(const Hook<T, BreakOut>& hook) = 0;
    /// `breakOut` is read after each hook, and never reset.
    virtual Fibers::Routine InvokeAll(T t, BreakOut breakOut) = 0;
};

template <class T> class BreakableHookList final : public IBreakableHookList<T> {
public:
    void Register(Hook<T, BreakOut> hook) override { list.Register(std::move(hook)); }
    void UnRegister(const Hook<T, BreakOut>& hook) override { list.Unregister(hook); }
    Fibers::Routine InvokeAll(T t, BreakOut breakOut) override
    {
        const HookList<T, BreakOut> hooks = list;
        for (const Hook<T, BreakOut>& hook : hooks) {
            co_yield hook(t, breakOut);
            if (breakOut->value)
                co_return;
        }
    }

    auto begin() const { return list.begin(); }
    auto end() const { return list.end(); }

private:
    HookList<T, BreakOut> list;
};

} // namespace KorvaneModules::PuzzleGames::GameCore
