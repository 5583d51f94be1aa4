/*
 * One transport, added to the log once, hands each message to the `PackageLog` that listens at the
 * moment, which keeps it as a line to search later. While none listens, messages are dropped.
 */
#include "tests/support/PackageLog.h"

#include "foundation/logging/Log.h"

#include <algorithm>
#include <array>

using namespace KorvaneModules::KorvaneLogging;

/// A transport can't be taken back, so one serves all tests of the program.
class PackageLog::Transport final : public ITransport {
public:
    void Log(Level level, const std::string& category, const std::string& message, const LogContext&) override
    {
        constexpr std::array Levels = {"Trace", "Debug", "Info", "Warning", "Error", "Fatal"};
        // The level's number is the index into the names, so `at` throws for one past the sixth.
        if (listener)
            listener->lines.push_back(Levels.at(static_cast<size_t>(level)) + (" " + category + ": " + message));
    }

    static inline PackageLog* listener = nullptr;
};

PackageLog::PackageLog()
{
    if (!Log::TransportOfTypeExists<Transport>())
        Log::AddTransport(Engine::MakeRef<Transport>());
    Transport::listener = this;
}

PackageLog::~PackageLog()
{
    // The transport stays registered after this object, so it must forget the pointer before
    // `lines` is gone.
    Transport::listener = nullptr;
}

std::vector<std::string> PackageLog::Lines(const std::string& part) const
{
    std::vector<std::string> found;
    std::ranges::copy_if(
        lines, std::back_inserter(found), [&](const auto& line) { return line.find(part) != line.npos; });
    return found;
}
