#pragma once

#include "engine/core/Ref.h"
#include "fibers/Routine.h"

#include <functional>

namespace KorvaneModules::RuntimeTools {

/// Does blocking work while a routine waits for it.
class IThreadEnumerator {
public:
    virtual ~IThreadEnumerator() = default;
    /// The routine ends when the work is done, or throws what the work threw. The work owns all that it touches, a
    /// `Ref` to the box for its result above all: it runs on to its end even if nobody waits any more.
    virtual Fibers::Routine Run(std::function<void()> action) = 0;
};

class IThreadEnumeratorFactory {
public:
    virtual ~IThreadEnumeratorFactory() = default;
    virtual Engine::Ref<IThreadEnumerator> CreateThreadEnumerator() = 0;
};

} // namespace KorvaneModules::RuntimeTools
