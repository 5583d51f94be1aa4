#pragma once

#include "composition/Names.h"

namespace KorvaneModules::DI {

/// Asks the container for objects, which builds them with all that they need. What goes wrong in a batch is thrown
/// together at its end as one `ResolveException`; a cycle is thrown at once. Not for use from inside a constructor.
class IDIResolver {
public:
    virtual ~IDIResolver() = default;

    virtual Event<>& ResolveBatchStarted() = 0;
    virtual Event<>& ResolveBatchEnded() = 0;

    /// Outside a batch, the request is a batch of its own. Asked for a builder, it builds the system and gives none.
    template <class T> Ref<T> Resolve() { return Resolve(typeid(T)).template As<T>(); }
    virtual AnyRef Resolve(TypeId type) = 0;
    /// As if `consumer` asked, so that what is bound for it applies.
    virtual AnyRef ResolveIntoDependantType(TypeId type, TypeId consumer) = 0;

    virtual void BeginResolveBatch() = 0;
    /// When it throws, the batch stays open: the container is not to be asked again.
    virtual void EndResolveBatch() = 0;
};

} // namespace KorvaneModules::DI
