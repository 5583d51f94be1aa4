#pragma once

#include "engine/core/NoneError.h"

#include <concepts>
#include <cstddef>
#include <functional>
#include <memory>
#include <utility>

namespace Engine {

/// Counted reference to a service or an asset. May be none; asking something of none throws `NoneError`.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) { }
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(std::shared_ptr<U> shared)
        : shared(std::move(shared))
    {
    }
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other)
        : shared(other.Shared())
    {
    }

    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!shared)
            ThrowNone<T>();
        return *shared;
    }
    explicit operator bool() const { return shared != nullptr; }

    /// The bare pointer, null for none.
    T* Get() const { return shared.get(); }
    const std::shared_ptr<T>& Shared() const { return shared; }

    template <class U> bool operator==(const Ref<U>& other) const { return Get() == other.Get(); }
    bool operator==(std::nullptr_t) const { return !shared; }

private:
    std::shared_ptr<T> shared;
};

template <class T, class... Arguments> Ref<T> MakeRef(Arguments&&... arguments)
{
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

/// The same object as a `T`, none when it is not one.
template <class T, class U> Ref<T> Cast(const Ref<U>& ref)
{
    return std::dynamic_pointer_cast<T>(ref.Shared());
}

/// Something that lives and dies with `whole`, such as a component of a template. It keeps all of `whole` alive.
template <class T, class U> Ref<T> PartOf(const Ref<U>& whole, T& part)
{
    return std::shared_ptr<T>(whole.Shared(), &part);
}

/// The way back to an owner that may go first.
template <class T> class WeakRef {
public:
    WeakRef() = default;
    WeakRef(const Ref<T>& ref)
        : weak(ref.Shared())
    {
    }
    Ref<T> Lock() const { return weak.lock(); }

private:
    std::weak_ptr<T> weak;
};

} // namespace Engine

template <class T> struct std::hash<Engine::Ref<T>> {
    size_t operator()(const Engine::Ref<T>& ref) const { return std::hash<T*>()(ref.Get()); }
};
