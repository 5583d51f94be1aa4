#pragma once

#include "engine/core/Ref.h"

namespace Fibers {

/// What a routine hands back. The caller makes it, gives it to the routine and reads it when that has ended:
///
///     const auto isLoaded = MakeRef<EnumeratorResult<bool>>();
///     co_yield Load(isLoaded);
///     if (isLoaded->value) ...
template <class T> class EnumeratorResult {
public:
    /// The type's default until the routine stores one.
    T value{};

    operator const T&() const { return value; }
};

} // namespace Fibers
