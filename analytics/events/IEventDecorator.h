#pragma once

#include "engine/types/AnyRef.h"

#include <optional>

namespace KorvaneModules::Analytics::Interfaces {

template <class T = void> class IEventDecorator;

/// Any decorator, whatever its events.
template <> class IEventDecorator<void> {
public:
    virtual ~IEventDecorator() = default;

    /// None, and the decorator is refused, unless it is an `IEventDecorator<T>`.
    virtual std::optional<Engine::TypeId> EventType() const { return std::nullopt; }
    virtual void DecorateIfOfType(const Engine::AnyRef&) { }
};

/// Changes every event that is a `T` before it is logged.
template <class T> class IEventDecorator : public IEventDecorator<> {
public:
    virtual void Decorate(T& eventObject) = 0;

    std::optional<Engine::TypeId> EventType() const final { return typeid(T); }
    void DecorateIfOfType(const Engine::AnyRef& eventObject) final
    {
        if (const Engine::Ref<T> matching = eventObject.As<T>())
            Decorate(*matching);
    }
};

} // namespace KorvaneModules::Analytics::Interfaces
