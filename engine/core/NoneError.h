#pragma once

#include "engine/core/TypeId.h"

#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

/// Thrown by `Ref` and `Handle` when something is asked of no object.
class NoneError final : public std::runtime_error {
public:
    explicit NoneError(TypeId type);
    explicit NoneError(const std::string& typeName);
};

/// Out of line, so that every `->` stays a compare and a call.
[[noreturn]] void ThrowNone(TypeId type);
[[noreturn]] void ThrowNoneOf(std::string_view signature);
/// For types that are only declared here.
template <class T> [[noreturn]] void ThrowNone()
{
    ThrowNoneOf(__PRETTY_FUNCTION__);
}

} // namespace Engine
