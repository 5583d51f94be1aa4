#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

namespace Details {

/// The handlers of one event, shared with its subscriptions so that either side may go first.
class HandlerList {
public:
    virtual ~HandlerList() = default;
    virtual uint64_t Add(std::shared_ptr<void> handler);
    virtual void Remove(uint64_t id);
    void Clear();
    size_t Count() const;

    /// While one lives, removed places are kept so that positions stay true.
    class Walk {
    public:
        explicit Walk(std::shared_ptr<HandlerList> list);
        ~Walk();
        /// The next handler that was there at the start and still is; null at the end.
        std::shared_ptr<void> Next();

    private:
        std::shared_ptr<HandlerList> list;
        size_t position = 0;
        size_t end;
    };

protected:
    /// Removes the handler and gives it to whoever lets its captures go: they may unsubscribe others.
    std::shared_ptr<void> Take(uint64_t id);
    std::vector<uint64_t> Ids() const;
    /// Null once it is removed.
    std::shared_ptr<void> Find(uint64_t id) const;

private:
    struct Entry {
        uint64_t id;
        std::shared_ptr<void> handler;
    };

    std::vector<Entry> entries;
    int walks = 0;
    uint64_t lastId = 0;
};

} // namespace Details

/// Keeps one handler on one event; the handler is cut off when this dies.
/// Make it the last member of the subscriber: then no event reaches half-destroyed state.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    Subscription(const std::shared_ptr<Details::HandlerList>& list, uint64_t id);
    Subscription(Subscription&& other) noexcept;
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription();

    void Cancel();
    explicit operator bool() const { return id != 0; }

    /// How many are in force in this process. For leak checks.
    static size_t LivingCount();

private:
    std::weak_ptr<Details::HandlerList> list;
    uint64_t id = 0;
};

} // namespace Engine
