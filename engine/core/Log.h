#pragma once

#include "engine/core/CallStack.h"
#include "engine/core/Event.h"

#include <fmt/format.h>
#include <string>

namespace Engine {

enum class LogKind { Plain, Warning, Error, Assertion, Exception };

struct LogMessage {
    LogKind kind;
    std::string text;
    CallStack stack;
};

/// The log of the platform. Works from the first instant of the process, from any thread.
class Log {
public:
    static void Write(LogKind kind, std::string text);
    static void Write(LogKind kind, std::string text, const CallStack& stack);

    template <class... A> static void Plain(fmt::format_string<A...> format, A&&... arguments)
    {
        Write(LogKind::Plain, fmt::format(format, std::forward<A>(arguments)...));
    }
    template <class... A> static void Warning(fmt::format_string<A...> format, A&&... arguments)
    {
        Write(LogKind::Warning, fmt::format(format, std::forward<A>(arguments)...));
    }
    template <class... A> static void Error(fmt::format_string<A...> format, A&&... arguments)
    {
        Write(LogKind::Error, fmt::format(format, std::forward<A>(arguments)...));
    }

    /// The terminal shows warnings and worse, and with `true` every line.
    static void SetVerbose(bool isVerbose);

    /// Raised on the main thread for each line, shown or not; lines of other threads arrive through the main-thread
    /// queue.
    static Event<const LogMessage&>& Written();
};

} // namespace Engine
