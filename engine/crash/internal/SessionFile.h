#pragma once

#include "engine/core/FatalSignals.h"
#include "engine/crash/CrashSdk.h"

#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct CrashSession;

/// How a run has ended, for the next one to read. The file is empty and open while the game runs; then it gets the mark
/// of a clean exit, the record of a fatal signal, or nothing. It is never flushed, since a start has no time for that.
class SessionFile {
public:
    /// Reads what the last run has left, and empties the file: even a crash while that is reported reports it no
    /// second time. Goes on without the file when it can't be had.
    explicit SessionFile(const std::string& path);
    SessionFile(const SessionFile&) = delete;
    ~SessionFile();

    CrashSdk::EndState LastEndState() const;
    /// The session of the last run with its signal, as far as they were written.
    nlohmann::json DescribeLastCrash() const;

    /// What a fatal signal writes from now on.
    void Prepare(const CrashSession& session);
    void MarkCleanExit();

private:
    /// Of the last run, without the mark.
    std::vector<std::string_view> LinesAfter(std::string_view mark) const;
    std::string DescribeLastStack() const;

    const std::string lastRun;
    const int file;
    const std::string moduleLines;
    std::optional<FatalSignals> signals;
};

} // namespace Engine
