#pragma once

#include "engine/core/CallStack.h"
#include "engine/core/Event.h"

#include <exception>
#include <functional>
#include <string>
#include <type_traits>

namespace Engine {

/// What is known of an exception that nobody caught.
struct ExceptionReport {
    std::string typeName;
    std::string message;
    CallStack stack;
};

/// The catch point: callbacks of the frame run in it one by one, so that an error in one becomes one log message of
/// kind exception and the others go on.
class Guard {
public:
    /// False when `work` threw.
    template <class Work> static bool Run(const Work& work)
    {
        try {
            work();
            return true;
        } catch (...) {
            Report(std::current_exception());
            return false;
        }
    }
    /// Logs the error; for catch points of their own.
    static void Report(const std::exception_ptr& error);
    static void Report(const ExceptionReport& report);
    /// The message also names the errors that are nested in this one. The stack is right only on the thread that threw,
    /// before it throws again.
    static ExceptionReport Describe(const std::exception_ptr& error);

    /// Raised for what leaves even the catch point: an error of a handler of the log, one that ends the process.
    static Event<const ExceptionReport&>& UnhandledException();
    /// From here on an exception that ends the process is logged and raises `UnhandledException` before it does.
    static void WatchUncaught();
};

} // namespace Engine
