/*
 * Hands each message to the engine's log as one string and folds the levels into the three kinds
 * that are used here. The context is not passed on.
 */
#include "foundation/logging/EngineConsoleTransport.h"

namespace KorvaneModules::KorvaneLogging {

void EngineConsoleTransport::Log(
    Level level, const std::string& category, const std::string& message, const LogContext& context)
{
    Engine::Log::Write(LogTypeFromLevel(level), category + ": " + message);
}

Engine::LogKind EngineConsoleTransport::LogTypeFromLevel(Level level)
{
    switch (level) {
    case Level::Warning:
        return Engine::LogKind::Warning;
    case Level::Error:
    case Level::Fatal:
        return Engine::LogKind::Error;
    // Trace, Debug and Info end up here, as would Off.
    default:
        return Engine::LogKind::Plain;
    }
}

} // namespace KorvaneModules::KorvaneLogging
