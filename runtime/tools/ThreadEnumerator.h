#pragma once

#include "runtime/tools/IThreadEnumerator.h"

namespace KorvaneModules::RuntimeTools {

/// Works on a worker thread, where scene, resources and preferences are out of reach.
class ThreadEnumerator final : public IThreadEnumerator {
public:
    Fibers::Routine Run(std::function<void()> action) override;
};

/// Works at once, on the thread that steps the routine.
class ThreadEnumeratorMainThread final : public IThreadEnumerator {
public:
    Fibers::Routine Run(std::function<void()> action) override;
};

class ThreadEnumeratorFactory final : public IThreadEnumeratorFactory {
public:
    Engine::Ref<IThreadEnumerator> CreateThreadEnumerator() override;
};

} // namespace KorvaneModules::RuntimeTools
