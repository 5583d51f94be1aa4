/*
 * Keeps the handlers of an event under ids and removes each when the subscription that holds its
 * id is cancelled or dies. A walk keeps the list alive and counts itself in `walks`; meanwhile a
 * removal only empties its entry, and the last walk to end erases the emptied ones. A subscription
 * holds the list weakly, so cancelling after the list is gone only lowers the count of living
 * subscriptions.
 */
#include "engine/core/Subscription.h"

#include <algorithm>
#include <atomic>
#include <utility>

namespace Engine {

namespace {

std::atomic<size_t> livingSubscriptions = 0;

} // namespace

namespace Details {

uint64_t HandlerList::Add(std::shared_ptr<void> handler)
{
    // Ids begin at 1, because 0 marks a subscription that holds nothing.
    entries.push_back({++lastId, std::move(handler)});
    return lastId;
}

void HandlerList::Remove(uint64_t id)
{
    Take(id);
}

std::shared_ptr<void> HandlerList::Take(uint64_t id)
{
    const auto entry = std::find_if(entries.begin(), entries.end(), [id](const Entry& e) { return e.id == id; });
    if (entry == entries.end())
        return nullptr;
    // Taken out before the entry goes, so the captures die with the caller's pointer, when the
    // list is in order again and can bear another removal.
    std::shared_ptr<void> removed = std::move(entry->handler);
    // Erasing during a walk would shift the later entries forward, and the walk would skip one.
    if (walks == 0)
        entries.erase(entry);
    return removed;
}

std::vector<uint64_t> HandlerList::Ids() const
{
    std::vector<uint64_t> ids;
    ids.reserve(entries.size());
    for (const Entry& entry : entries)
        ids.push_back(entry.id);
    return ids;
}

std::shared_ptr<void> HandlerList::Find(uint64_t id) const
{
    const auto entry = std::ranges::find(entries, id, &Entry::id);
    return entry == entries.end() ? nullptr : entry->handler;
}

void HandlerList::Clear()
{
    std::vector<std::shared_ptr<void>> removed; // Their captures may unsubscribe others.
    for (Entry& entry : entries)
        removed.push_back(std::move(entry.handler));
    // The handlers in `removed` die only after this, at the end of the function.
    if (walks == 0)
        entries.clear();
}

size_t HandlerList::Count() const
{
    // Entries emptied during a walk are still in the list, but no longer count.
    return std::count_if(entries.begin(), entries.end(), [](const Entry& e) { return e.handler != nullptr; });
}

// The end is fixed here, so a handler added during the walk is first reached by the next one.
HandlerList::Walk::Walk(std::shared_ptr<HandlerList> list)
    : list(std::move(list))
    , end(this->list->entries.size())
{
    ++this->list->walks;
}

HandlerList::Walk::~Walk()
{
    if (--list->walks == 0)
        std::erase_if(list->entries, [](const Entry& e) { return e.handler == nullptr; });
}

// The returned pointer shares ownership, so a handler that unsubscribes itself stays alive until
// its caller is done with it.
std::shared_ptr<void> HandlerList::Walk::Next()
{
    while (position < end) {
        if (std::shared_ptr<void> handler = list->entries[position++].handler)
            return handler;
    }
    return nullptr;
}

} // namespace Details

Subscription::Subscription(const std::shared_ptr<Details::HandlerList>& list, uint64_t id)
    : list(list)
    , id(id)
{
    // Moving doesn't count again: the source is left with id 0, and its `Cancel` returns early.
    ++livingSubscriptions;
}

Subscription::Subscription(Subscription&& other) noexcept
    : list(std::move(other.list))
    , id(std::exchange(other.id, 0))
{
}

Subscription& Subscription::operator=(Subscription&& other) noexcept
{
    if (this != &other) {
        Cancel();
        list = std::move(other.list);
        id = std::exchange(other.id, 0);
    }
    return *this;
}

Subscription::~Subscription()
{
    Cancel();
}

void Subscription::Cancel()
{
    if (id == 0)
        return;
    --livingSubscriptions;
    // Both members are emptied before the removal, as the dying captures may lead back here; a
    // second `Cancel` then finds id 0.
    const uint64_t cancelled = std::exchange(id, 0);
    if (const auto alive = std::exchange(list, {}).lock())
        alive->Remove(cancelled);
}

size_t Subscription::LivingCount()
{
    return livingSubscriptions;
}

} // namespace Engine
