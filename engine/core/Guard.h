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
    static ExceptionReport Describe(const std::exception_ptr& error);

    /// Raised when reporting itself fails or an error leaves the frame altogether.
    static Event<const ExceptionReport&>& UnhandledException();
};

} // namespace Engine
