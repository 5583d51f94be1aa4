#pragma once

#include "engine/core/Mutex.h"
#include "runtime/json/IOverrideMethodsContainer.h"

namespace KorvaneModules::JSON {

/// The override functions that are in force. Any thread may ask.
class OverrideMethods {
public:
    // Empty when the type has none.
    IOverrideMethodsContainer::Encoder TryGetOverrideEncodeMethod(Engine::TypeId type) const;
    IOverrideMethodsContainer::Decoder TryGetOverrideDecodeMethod(Engine::TypeId type) const;

    void RegisterMethods(Engine::Ref<const IOverrideMethodsContainer> methods);

private:
    Engine::Ref<const IOverrideMethodsContainer> Container() const;

    mutable Engine::Mutex mutex;
    Engine::Ref<const IOverrideMethodsContainer> container QUARLOW_GUARDED_BY(
        mutex) = Engine::MakeRef<NullOverrideMethodsContainer>();
};

} // namespace KorvaneModules::JSON
