#pragma once

#include "engine/core/Log.h"

#include <string>
#include <vector>

namespace Engine {

/// Keeps the lines of the log, and fails the running test for each error, failed assertion and exception that it
/// doesn't expect. Every `TestHost` is one, and every test has one around it; of several only the youngest judges.
class LogWatch {
public:
    LogWatch();
    ~LogWatch();
    LogWatch(const LogWatch&) = delete;

    /// Every line since the start.
    const std::vector<LogMessage>& Lines() const { return lines; }
    size_t Count(LogKind kind) const;

    /// The next exception whose text holds `part` doesn't fail the test; the test fails if it never comes.
    void ExpectException(std::string part);
    /// The same for the next `times` errors or failed assertions.
    void ExpectError(const std::string& part, size_t times = 1);
    /// Errors whose text holds `part` may come, however often: for fixtures, and what a test isn't about.
    void AllowErrors(std::string part);

    /// How the running test is told that it fails. Set by the test programs.
    static void SetFailureReporter(void (*report)(const std::string& message));
    static void FailTest(const std::string& message);

private:
    void OnLine(const LogMessage& line);

    LogWatch* const older;
    std::vector<LogMessage> lines;
    std::vector<std::string> expectedExceptions;
    std::vector<std::string> expectedErrors;
    std::vector<std::string> allowedErrors;
    Subscription logWritten;
};

} // namespace Engine
