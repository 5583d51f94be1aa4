#pragma once

#include "engine/core/Ref.h"
#include "engine/core/TypeId.h"

#include <memory>
#include <type_traits>

namespace Engine {

/// A counted reference to an object of any type, which can be asked for as every type that it is:
/// its own class, the type under which it was handed in, and all bases that the type registry knows.
class AnyRef {
public:
    AnyRef() = default;
    AnyRef(std::nullptr_t) { }
    template <class T>
    AnyRef(const Ref<T>& ref)
        : AnyRef(ref.Shared(), typeid(T))
    {
        if constexpr (std::is_polymorphic_v<T>) {
            if (ref) {
                type = typeid(*ref.Get());
                object = dynamic_cast<void*>(const_cast<std::remove_const_t<T>*>(ref.Get()));
            }
        }
    }
    /// An object whose exact class is `type`.
    AnyRef(std::shared_ptr<const void> object, TypeId type);

    explicit operator bool() const { return owner != nullptr; }
    /// The exact class of the object.
    TypeId Type() const { return type; }
    /// The whole object, of the class `Type`.
    void* Get() const { return object; }
    bool operator==(const AnyRef& other) const { return object == other.object; }

    /// None when it is not one.
    template <class T> Ref<T> As() const
    {
        void* const pointer = As(typeid(T));
        return pointer ? Ref<T>(std::shared_ptr<T>(owner, static_cast<T*>(pointer))) : Ref<T>();
    }
    /// The part of the object that is a `wanted`; null when it is not one.
    void* As(TypeId wanted) const;

private:
    std::shared_ptr<void> owner;
    void* object = nullptr;
    TypeId type = typeid(void);
    void* declaredObject = nullptr;
    TypeId declaredType = typeid(void);
};

} // namespace Engine
