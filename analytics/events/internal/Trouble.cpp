/*
 * Keeps the process-wide state behind Trouble: which kinds have been told, and whether errors go
 * through. Restart sets both anew; before its first call errors are let through.
 */
#include "analytics/events/internal/Trouble.h"

#include "engine/core/Log.h"

#include <array>
#include <utility>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

/// In the order of `Trouble::Kind`.
constexpr std::array Headlines = {
    "Analytics can't use its files, and drops events",
    "A stored record of analytics is damaged, and what can't be read is dropped",
    "A feature failed while an event was logged",
};

std::array<bool, Headlines.size()> wasReported{};
bool isRaisingErrors = true;

} // namespace

void Trouble::Restart(bool raisesErrors)
{
    wasReported = {};
    isRaisingErrors = raisesErrors;
}

void Trouble::Report(Kind kind, std::string_view what)
{
    const auto index = static_cast<size_t>(kind);
    // The exchange gives the old flag: false on the first report of a kind, which is logged, and
    // true on later ones, which stay silent.
    if (!std::exchange(wasReported.at(index), true))
        Engine::Log::Warning("{}: {}", Headlines.at(index), what);
}

bool Trouble::RaisesErrors()
{
    return isRaisingErrors;
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
