#pragma once

#include "fibers/Fiber.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <utility>
#include <vector>

/// Routines made of routines, and waits. What they run ends with them, however they end.
class FiberHelper {
public:
    enum class WaitFlag : int32_t {
        None = 0,
        /// The wait is over as soon as the pointer is held down.
        StopOnMouseDown = 1
    };

    /// All together, each one step a frame; ends one step after the last of them.
    static Fibers::Routine RunParallel(std::vector<Fibers::Routine> enums);
    /// One after another, without a frame in between.
    static Fibers::Routine RunSerial(std::vector<Fibers::Routine> enums);
    template <std::same_as<Fibers::Routine>... Routines> static Fibers::Routine RunParallel(Routines... enums)
    {
        return RunParallel(List(std::move(enums)...));
    }
    template <std::same_as<Fibers::Routine>... Routines> static Fibers::Routine RunSerial(Routines... enums)
    {
        return RunSerial(List(std::move(enums)...));
    }
    /// The same as `RunParallel`.
    template <std::same_as<Fibers::Routine>... Routines> static Fibers::Routine Compound(Routines... enums)
    {
        return RunParallel(List(std::move(enums)...));
    }
    /// The same as `RunSerial`.
    template <std::same_as<Fibers::Routine>... Routines> static Fibers::Routine Combine(Routines... enums)
    {
        return RunSerial(List(std::move(enums)...));
    }

    /// Asks before each step, and ends `code` when the answer is no.
    static Fibers::Routine RunWhile(Fibers::Routine code, std::function<bool()> predicate);
    /// After that many seconds.
    static Fibers::Routine RunDelayed(float delay, std::function<void()> function);
    static Fibers::Routine RunDelayed(float delay, Fibers::Routine enumerator);

    /// Seconds of frame time. 0 costs no frame.
    static Fibers::Routine Wait(float duration, WaitFlag flags = WaitFlag::None);
    /// Seconds of real time, which runs on in the background.
    static Fibers::Routine WaitForRealtime(float duration, WaitFlag flags = WaitFlag::None);
    static Fibers::Routine WaitForFrames(int32_t frames, WaitFlag flags = WaitFlag::None);
    /// Until the condition holds, but no longer than that many seconds of real time. Ask again which of the two it was.
    /// The condition is looked at first, so what comes in the frame of the deadline counts.
    static Fibers::Routine WaitUntil(std::function<bool()> condition, double longestSeconds);

private:
    template <class... Routines> static std::vector<Fibers::Routine> List(Routines... enums)
    {
        std::vector<Fibers::Routine> list;
        list.reserve(sizeof...(enums));
        (list.push_back(std::move(enums)), ...);
        return list;
    }
};
