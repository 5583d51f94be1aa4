#include "engine/core/Log.h"

#include "engine/core/Guard.h"
#include "engine/core/MainThread.h"

#include <atomic>
#include <cstdio>

namespace Engine {

namespace {

std::atomic<bool> showsAll = false;

const char* Label(LogKind kind)
{
    switch (kind) {
    case LogKind::Plain:
        return "";
    case LogKind::Warning:
        return "warning: ";
    case LogKind::Error:
        return "error: ";
    case LogKind::Assertion:
        return "assertion: ";
    case LogKind::Exception:
        return "exception: ";
    }
    return "";
}

/// Writing a line never fails for whoever writes it, so an error of a handler goes its own way.
void Tell(const LogMessage& message)
{
    constexpr int DeepestNesting = 8; // A handler that writes a line for each line would never come back.
    static int nesting = 0;
    if (nesting >= DeepestNesting)
        return;
    ++nesting;
    try {
        Log::Written().Raise(message);
    } catch (...) {
        const ExceptionReport report = Guard::Describe(std::current_exception());
        std::fprintf(stderr, "exception in a handler of the log: %s\n", report.message.c_str());
        try {
            Guard::UnhandledException().Raise(report);
        } catch (...) {
            std::fputs("exception in a handler of unhandled exceptions\n", stderr);
        }
    }
    --nesting;
}

} // namespace

void Log::Write(LogKind kind, std::string text)
{
    Write(kind, std::move(text), kind == LogKind::Plain ? CallStack() : CallStack::Capture(1));
}

void Log::Write(LogKind kind, std::string text, const CallStack& stack)
{
    if (kind != LogKind::Plain || showsAll) {
        std::string line = Label(kind) + text + "\n";
        if (kind == LogKind::Exception)
            line += stack.Text() + "\n";
        std::fwrite(line.data(), 1, line.size(), stderr); // One call: lines of several threads stay whole.
    }

    LogMessage message{kind, std::move(text), stack};
    if (MainThread::IsCurrent())
        Tell(message);
    else
        MainThread::Post([message = std::move(message)] { Tell(message); });
}

void Log::SetVerbose(bool isVerbose)
{
    showsAll = isVerbose;
}

Event<const LogMessage&>& Log::Written()
{
    static auto* const written = new Event<const LogMessage&>; // The last destructors log too.
    return *written;
}

} // namespace Engine
