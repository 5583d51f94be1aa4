#pragma once

#include "fibers/Routine.h"

#include <string>

/// A text of the test that outlives its routines.
using Trace = std::string*;

inline Fibers::Routine Say(Trace trace, std::string text)
{
    *trace += text;
    co_return;
}

/// Says it and waits, that many times.
inline Fibers::Routine SayEachStep(Trace trace, std::string text, int steps)
{
    for (int i = 0; i < steps; ++i) {
        *trace += text;
        co_yield Fibers::NextFrame;
    }
}
