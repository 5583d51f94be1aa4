#pragma once

#include "engine/core/NoneError.h"

#include <compare>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <functional>

namespace Engine {

/// Base of everything that is held as a `Handle`: scene objects, components, bodies. Main thread only.
class HandleTarget {
public:
    HandleTarget();
    HandleTarget(const HandleTarget&) = delete;
    HandleTarget& operator=(const HandleTarget&) = delete;
    virtual ~HandleTarget();

    /// Never used again in this process. Later objects have higher ids.
    uint32_t UniqueId() const { return uniqueId; }
    /// False from `Destroy` on, while the memory stays until the end of the frame.
    bool IsAlive() const;

    /// How many targets exist, dead ones that are not yet freed included. For leak checks.
    static size_t LivingCount();

protected:
    void MarkDead();

private:
    template <class T> friend class Handle;

    uint32_t slot;
    uint32_t uniqueId;
};

namespace Details {

/// Where handles look up whether their target still lives; slots are used again, ids are not.
struct HandleSlot {
    uint32_t uniqueId;
    bool alive;
};
const HandleSlot& HandleSlotAt(uint32_t slot);

} // namespace Details

/// Refers to something that the scene owns and may destroy at any moment.
/// Tests as none from `Destroy` on; `->` works until the end of that frame and throws `NoneError` after it.
/// T may be an interface that the target implements. A handle stays good as a map key for ever.
template <class T> class Handle {
public:
    Handle() = default;
    Handle(std::nullptr_t) { }
    Handle(T& target)
        : pointer(&target)
    {
        const HandleTarget* owner = nullptr;
        if constexpr (std::derived_from<T, HandleTarget>)
            owner = &target;
        else
            owner = dynamic_cast<const HandleTarget*>(&target);
        if (!owner)
            ThrowNone(typeid(HandleTarget));
        slot = owner->slot;
        uniqueId = owner->uniqueId;
    }
    template <class U>
        requires std::convertible_to<U*, T*>
    Handle(const Handle<U>& other)
        : pointer(other.Get()) // The way to a virtual base is read from the object, which may be gone.
        , slot(other.slot)
        , uniqueId(other.uniqueId)
    {
    }

    explicit operator bool() const
    {
        return uniqueId != 0 && Details::HandleSlotAt(slot).uniqueId == uniqueId && Details::HandleSlotAt(slot).alive;
    }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!Get())
            ThrowNone<T>();
        return *pointer;
    }
    /// The bare pointer as long as the memory is there, dead or not; then null.
    T* Get() const { return uniqueId != 0 && Details::HandleSlotAt(slot).uniqueId == uniqueId ? pointer : nullptr; }

    /// 0 for a handle that never referred to anything.
    uint32_t UniqueId() const { return uniqueId; }

    template <class U> bool operator==(const Handle<U>& other) const { return uniqueId == other.UniqueId(); }
    template <class U> auto operator<=>(const Handle<U>& other) const { return uniqueId <=> other.UniqueId(); }
    bool operator==(std::nullptr_t) const { return !*this; }

private:
    template <class U> friend class Handle;

    T* pointer = nullptr;
    uint32_t slot = 0;
    uint32_t uniqueId = 0;
};

/// The same target as a `T`, none when it is not one or when it is gone.
template <class T, class U> Handle<T> Cast(const Handle<U>& handle)
{
    if (T* target = dynamic_cast<T*>(handle.Get()))
        return Handle<T>(*target);
    return nullptr;
}

} // namespace Engine

template <class T> struct std::hash<Engine::Handle<T>> {
    size_t operator()(const Engine::Handle<T>& handle) const { return handle.UniqueId(); }
};
