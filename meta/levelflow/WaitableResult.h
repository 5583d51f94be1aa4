#pragma once

#include "fibers/Routine.h"

#include <utility>

namespace Client::ControllerUtility {

/// An answer that a routine waits for and a handler gives.
template <class T> class WaitableResult {
public:
    void Set(T given)
    {
        value = std::move(given);
        valid = true;
    }
    /// To be waited for again; the value stays.
    void Reset() { valid = false; }
    /// Costs no frame when it is there already. The caller keeps this object until the routine has ended.
    Fibers::Routine WaitForValue() const
    {
        while (!valid)
            co_yield Fibers::NextFrame;
    }

    /// Whether it has been set or not.
    const T& Value() const { return value; }
    operator const T&() const { return value; }

private:
    T value{};
    bool valid = false;
};

} // namespace Client::ControllerUtility
