#pragma once

#include "composition/Names.h"

namespace KorvaneModules::DI {

/// Finds what the container has built, for code that runs after the start. Bound objects are not found.
class IDIInstanceLocator {
public:
    virtual ~IDIInstanceLocator() = default;

    /// From the first built system that offers a T; throws when none does.
    template <class T> Ref<T> Get() const { return Get(typeid(T)).template As<T>(); }
    virtual AnyRef Get(TypeId type) const = 0;
    /// How many systems were built, those that failed included.
    virtual size_t Count() const = 0;
};

} // namespace KorvaneModules::DI
