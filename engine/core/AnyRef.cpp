/*
 * Keeps a shared object together with its type; `As` answers directly for the current and the
 * declared type, leaves others to `Types::Cast`, and gives null when empty.
 */
#include "engine/core/AnyRef.h"

#include "engine/core/Types.h"

#include <utility>

namespace Engine {

AnyRef::AnyRef(std::shared_ptr<const void> shared, TypeId type)
    : owner(std::const_pointer_cast<void>(std::move(shared)))
    , object(owner.get())
    , type(type)
    , declaredObject(object)
    , declaredType(type)
{
}

void* AnyRef::As(TypeId wanted) const
{
    if (!owner)
        return nullptr;
    if (wanted == type)
        return object;
    if (wanted == declaredType)
        return declaredObject;
    return Types::Cast(object, type, wanted);
}

} // namespace Engine
