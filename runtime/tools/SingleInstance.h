#pragma once

#include "engine/core/TypeId.h"

#include <stdexcept>
#include <utility>

template <class T = void> class SingleInstance;

/// What all instances have in common, whatever their class.
template <> class SingleInstance<void> { };

/// Base of a class T that may be made only once, also after that one has gone. Main thread only.
template <class T> class SingleInstance : public SingleInstance<> {
public:
    SingleInstance(const SingleInstance&) = delete;

    /// Allows one more.
    static void ResetInstance() { hasInstance = false; }

protected:
    SingleInstance()
    {
        if (std::exchange(hasInstance, true))
            throw std::logic_error("SingleInstance already initialized: type=" + Engine::TypeName(typeid(T)));
    }

private:
    static inline bool hasInstance = false;
};
