/*
 * Sends each fault to the living collector, or to the log when there is none, and drops lines that
 * were said before. Collector and log remember their lines separately.
 */
#include "engine/resources/internal/ContentFaults.h"

#include "engine/core/Log.h"

#include <utility>

namespace Engine {

namespace {

// There is room for one collector at a time: its constructor sets this, and its destructor clears
// it.
ContentFaults::Collector* collector = nullptr;
std::unordered_set<std::string> logged;

} // namespace

void ContentFaults::Report(const std::string& place, std::string_view fault)
{
    std::string line = fmt::format("{}: {}", place, fault);
    if (collector) {
        collector->places.insert(place);
        if (collector->said.insert(line).second)
            collector->lines.push_back(std::move(line));
    } else if (logged.insert(line).second) {
        Log::Write(LogKind::Error, "Content: " + line);
    }
}

bool ContentFaults::IsKnown(const std::string& place)
{
    return collector && collector->places.contains(place);
}

bool ContentFaults::IsChecking()
{
    return collector != nullptr;
}

// Lets faults that were logged before be logged again.
void ContentFaults::Restart()
{
    logged.clear();
}

ContentFaults::Collector::Collector()
{
    collector = this;
}

ContentFaults::Collector::~Collector()
{
    collector = nullptr;
}

} // namespace Engine
