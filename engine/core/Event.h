#pragma once

#include "engine/core/Subscription.h"

#include <functional>
#include <memory>
#include <utility>

namespace Engine {

/// Calls its handlers in the order of subscribing. A raise reaches those that were there when it began less those
/// removed since; an exception ends the raise and reaches whoever raised. Main thread only.
template <class... Arguments> class Event {
public:
    using Handler = std::function<void(Arguments...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    Subscription Subscribe(Handler handler)
    {
        return Subscription(handlers, handlers->Add(std::make_shared<Handler>(std::move(handler))));
    }

    void Raise(Arguments... arguments) const
    {
        Details::HandlerList::Walk walk(handlers);
        while (const std::shared_ptr<void> handler = walk.Next())
            (*static_cast<const Handler*>(handler.get()))(arguments...);
    }

    /// Calls each handler through `guarded(call)`, so that the error of one doesn't keep the next from hearing.
    template <class Guarded> void RaiseEach(const Guarded& guarded, Arguments... arguments) const
    {
        Details::HandlerList::Walk walk(handlers);
        while (const std::shared_ptr<void> handler = walk.Next())
            guarded([&] { (*static_cast<const Handler*>(handler.get()))(arguments...); });
    }

    /// Cuts off all handlers; a raise under way calls none of them any more.
    void Clear() { handlers->Clear(); }

    size_t HandlerCount() const { return handlers->Count(); }

private:
    std::shared_ptr<Details::HandlerList> handlers = std::make_shared<Details::HandlerList>();
};

} // namespace Engine
