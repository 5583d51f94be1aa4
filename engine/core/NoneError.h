#pragma once

#include "engine/core/TypeId.h"

#include <stdexcept>

namespace Engine {

/// Thrown by `Ref` and `Handle` when something is asked of no object.
class NoneError final : public std::runtime_error {
public:
    explicit NoneError(TypeId type);
};

/// Out of line, so that every `->` stays a compare and a call.
[[noreturn]] void ThrowNone(TypeId type);

} // namespace Engine
