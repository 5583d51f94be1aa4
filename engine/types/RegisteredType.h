#pragma once

#include "engine/types/Types.h"

#include <stdexcept>

namespace Engine {

/// For those who can't do without: throws, and names the type, when nobody registered it.
inline const TypeInfo& RegisteredType(TypeId type)
{
    const TypeInfo* const info = Types::Find(type);
    if (!info)
        throw std::invalid_argument("Type isn't registered: " + TypeName(type));
    return *info;
}

} // namespace Engine
