#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// While one lives, a fault of the processor or an abort, on any thread, leaves a record and a line in the log. Then
/// the signal goes to whoever had it before: a sanitizer reports, or else the process dies of it. One at a time.
///
/// Nothing may be allocated or locked by then, so the record is what was prepared, between these lines:
///
///     signal 11
///     at 55d1c0de42f0      where it happened
///     ...what was prepared...
///     at 55d1c0de1a2b      a return address; one line for each, innermost first
class FatalSignals {
public:
    static constexpr std::string_view SignalMark = "signal ";
    static constexpr std::string_view AddressMark = "at ";

    /// The file is open for writing and outlives this; -1: only the log hears.
    explicit FatalSignals(int file);
    FatalSignals(const FatalSignals&) = delete;
    ~FatalSignals();

    /// Whole lines, in place of those before.
    void Prepare(std::string lines);

    /// Gives the calling thread a second stack until it ends, without which an overflow of the first leaves no record.
    /// Every thread that runs our code calls it.
    static void PrepareThread();
    /// "SIGSEGV".
    static std::string_view NameOf(int signal);
};

} // namespace Engine
