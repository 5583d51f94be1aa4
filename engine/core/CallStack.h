#pragma once

#include <array>
#include <cstddef>
#include <string>

namespace Engine {

/// Where the program was. Capturing keeps addresses only and is cheap; they become text when somebody reads it.
class CallStack {
public:
    /// The caller comes first, less `skip` more callers.
    static CallStack Capture(int skip = 0);
    /// The stack of the throw of the exception that this thread is handling or handled last.
    static CallStack OfLastThrow();
    /// For a catch point whose clean-up may throw before it reports the first error.
    static void RestoreLastThrow(const CallStack& stack);

    /// One line per call, innermost first. Never empty.
    std::string Text() const;
    explicit operator bool() const { return count > 0; }

private:
    static constexpr size_t Deepest = 24;

    std::array<void*, Deepest> addresses{};
    size_t count = 0;
};

} // namespace Engine
