/*
 * Keeps the living watches as a stack whose top is `youngest`: a new one puts itself there, and
 * its destructor puts the one below back. Log lines come to OnLine by the subscription, where
 * exceptions, errors and failed assertions are crossed off the lists of what is expected. A line
 * that no list covers fails the test at once; an expectation that is still listed when the watch
 * ends fails it then.
 */
#include "engine/testing/LogWatch.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <utility>

namespace Engine {

namespace {

void (*reportFailure)(const std::string&) = nullptr;
LogWatch* youngest = nullptr;

auto FindPartOf(const LogMessage& line, const std::vector<std::string>& parts)
{
    return std::ranges::find_if(
        parts, [&line](const std::string& part) { return line.text.find(part) != std::string::npos; });
}

// Erases just the first match, so one line uses up one expectation: a part listed twice needs two
// lines.
bool CrossOff(const LogMessage& line, std::vector<std::string>& expected)
{
    const auto found = FindPartOf(line, expected);
    if (found == expected.end())
        return false;
    expected.erase(found);
    return true;
}

} // namespace

LogWatch::LogWatch()
    : older(std::exchange(youngest, this))
    , logWritten(Log::Written().Subscribe([this](const LogMessage& line) { OnLine(line); }))
{
}

LogWatch::~LogWatch()
{
    // This takes for granted that watches end in the reverse order of their beginning.
    youngest = older;
    for (const std::string& part : expectedExceptions)
        FailTest("An expected exception never came: " + part);
    for (const std::string& part : expectedErrors)
        FailTest("An expected error never came: " + part);
}

size_t LogWatch::Count(LogKind kind) const
{
    return static_cast<size_t>(std::ranges::count(lines, kind, &LogMessage::kind));
}

void LogWatch::ExpectException(std::string part)
{
    expectedExceptions.push_back(std::move(part));
}

void LogWatch::ExpectError(const std::string& part, size_t times)
{
    expectedErrors.insert(expectedErrors.end(), times, part);
}

void LogWatch::AllowErrors(std::string part)
{
    allowedErrors.push_back(std::move(part));
}

void LogWatch::OnLine(const LogMessage& line)
{
    // An older watch doesn't even keep the line, so its Lines and Count lack what came during a
    // younger one's life.
    if (youngest != this)
        return;
    lines.push_back(line);
    if (line.kind == LogKind::Exception) {
        if (!CrossOff(line, expectedExceptions))
            FailTest("An exception reached the log: " + line.text + "\n" + line.stack.Text());
    } else if (line.kind == LogKind::Error || line.kind == LogKind::Assertion) {
        // Expectations go first: a line that is also allowed still uses one up.
        if (!CrossOff(line, expectedErrors) && FindPartOf(line, allowedErrors) == allowedErrors.end())
            FailTest("An error reached the log, and no ExpectError awaited it: " + line.text);
    }
}

void LogWatch::SetFailureReporter(void (*report)(const std::string&))
{
    reportFailure = report;
}

void LogWatch::FailTest(const std::string& message)
{
    if (reportFailure) {
        reportFailure(message);
        return;
    }
    std::fprintf(stderr, "%s\n", message.c_str());
    std::abort();
}

} // namespace Engine
