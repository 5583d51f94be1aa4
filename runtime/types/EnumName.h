#pragma once

#include "engine/types/TypeInfo.h"
#include "engine/types/Types.h"

#include <string>

/// What a value of a registered enumeration is called; empty for a number without a name.
template <class Enumeration> std::string EnumName(Enumeration value)
{
    const auto* const named = Engine::Types::Find(typeid(Enumeration))->FindValue(static_cast<int64_t>(value));
    return named ? named->name : std::string();
}
