#pragma once

#include "engine/core/Mutex.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Subscription.h"

#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace Engine {

/// A map that several threads share. Answers are copies: what it holds may change at any moment.
template <class Key, class Value> class LockedMap {
public:
    std::optional<Value> Find(const Key& key) const
    {
        const Lock lock(mutex);
        const Value* const found = map.Find(key);
        return found ? std::optional<Value>(*found) : std::nullopt;
    }
    void Set(const Key& key, Value value)
    {
        const Lock lock(mutex);
        map.Set(key, std::move(value));
    }
    /// False, and nothing changed, when the key is there already.
    bool TryAdd(const Key& key, Value value)
    {
        const Lock lock(mutex);
        return map.TryAdd(key, std::move(value));
    }
    bool Remove(const Key& key)
    {
        const Lock lock(mutex);
        return map.Remove(key);
    }
    size_t Count() const
    {
        const Lock lock(mutex);
        return map.Count();
    }
    /// All of it, as it was at one moment.
    OrderedMap<Key, Value> Copy() const
    {
        const Lock lock(mutex);
        return map;
    }

private:
    mutable Mutex mutex;
    OrderedMap<Key, Value> map QUARLOW_GUARDED_BY(mutex);
};

/// An event that any thread may raise and subscribe to. Handlers run on the thread that raises, in the order of
/// subscribing, without a lock: those that were there when the raise began less those removed since. Only one that is
/// removed on another thread at that very moment may still be called.
template <class... Arguments> class LockedEvent {
public:
    using Handler = std::function<void(Arguments...)>;

    LockedEvent() = default;
    LockedEvent(const LockedEvent&) = delete;
    LockedEvent& operator=(const LockedEvent&) = delete;

    Subscription Subscribe(Handler handler)
    {
        return Subscription(handlers, handlers->Add(std::make_shared<Handler>(std::move(handler))));
    }

    void Raise(Arguments... arguments) const
    {
        const std::shared_ptr<Handlers> list = handlers; // A handler may end the event's owner.
        for (const uint64_t id : list->Ids()) {
            if (const std::shared_ptr<void> handler = list->Find(id))
                (*static_cast<const Handler*>(handler.get()))(arguments...);
        }
    }

private:
    class Handlers final : public Details::HandlerList {
    public:
        uint64_t Add(std::shared_ptr<void> handler) override
        {
            const Lock lock(mutex);
            return HandlerList::Add(std::move(handler));
        }
        void Remove(uint64_t id) override
        {
            std::shared_ptr<void> removed; // Its captures go without the lock.
            const Lock lock(mutex);
            removed = Take(id);
        }
        std::vector<uint64_t> Ids() const
        {
            const Lock lock(mutex);
            return HandlerList::Ids();
        }
        std::shared_ptr<void> Find(uint64_t id) const
        {
            const Lock lock(mutex);
            return HandlerList::Find(id);
        }

    private:
        mutable Mutex mutex;
    };

    std::shared_ptr<Handlers> handlers = std::make_shared<Handlers>();
};

} // namespace Engine
