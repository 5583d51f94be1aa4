#include "engine/types/AnyRef.h"

#include "engine/types/Types.h"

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
    if (void* const part = Types::Cast(object, type, wanted))
        return part;
    // Its own class may be nobody's business, while the interface is known.
    return Types::Cast(declaredObject, declaredType, wanted);
}

} // namespace Engine
