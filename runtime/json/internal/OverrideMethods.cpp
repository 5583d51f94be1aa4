/*
 * Finds override functions by exact type in a replaceable container. Each lookup takes a reference
 * to the container under the mutex and searches it after the lock is gone.
 */
#include "runtime/json/internal/OverrideMethods.h"

namespace KorvaneModules::JSON {

namespace {

template <class Method> Method MethodFor(Engine::TypeId type, const IOverrideMethodsContainer::ByType<Method>& methods)
{
    const auto found = methods.find(type);
    return found == methods.end() ? Method() : found->second;
}

} // namespace

IOverrideMethodsContainer::Encoder OverrideMethods::TryGetOverrideEncodeMethod(Engine::TypeId type) const
{
    // The temporary reference lasts until the end of the expression, so the container outlives the
    // search even if another thread replaces it meanwhile.
    return MethodFor(type, Container()->Encoders());
}

IOverrideMethodsContainer::Decoder OverrideMethods::TryGetOverrideDecodeMethod(Engine::TypeId type) const
{
    return MethodFor(type, Container()->Decoders());
}

void OverrideMethods::RegisterMethods(Engine::Ref<const IOverrideMethodsContainer> methods)
{
    if (!methods)
        methods = Engine::MakeRef<NullOverrideMethodsContainer>();
    const Engine::Lock lock(mutex);
    // The old container ends up in the parameter, which outlives the lock, so its reference is
    // dropped outside the mutex.
    std::swap(container, methods);
}

Engine::Ref<const IOverrideMethodsContainer> OverrideMethods::Container() const
{
    const Engine::Lock lock(mutex);
    return container;
}

} // namespace KorvaneModules::JSON
