#include "engine/core/Log.h"

#include "engine/core/MainThread.h"

#include <cstdio>

namespace Engine {

namespace {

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

} // namespace

void Log::Write(LogKind kind, std::string text)
{
    Write(kind, std::move(text), kind == LogKind::Plain ? CallStack() : CallStack::Capture(1));
}

void Log::Write(LogKind kind, std::string text, const CallStack& stack)
{
    std::string line = Label(kind) + text + "\n";
    if (kind == LogKind::Exception)
        line += stack.Text() + "\n";
    std::fwrite(line.data(), 1, line.size(), stderr); // One call: lines of several threads stay whole.

    LogMessage message{kind, std::move(text), stack};
    if (MainThread::IsCurrent())
        Written().Raise(message);
    else
        MainThread::Post([message = std::move(message)] { Written().Raise(message); });
}

Event<const LogMessage&>& Log::Written()
{
    static auto* const written = new Event<const LogMessage&>; // The last destructors log too.
    return *written;
}

} // namespace Engine
