/*
 * Filters messages and hands those that pass to every transport. The four public methods only add
 * their level and meet in `Log`, which asks `ShouldLog` before it styles the category or builds
 * the message.
 */
#include "foundation/logging/Logger.h"

namespace KorvaneModules::KorvaneLogging {

void Logger::Debug(std::string_view category, MessageFunction messageFunc, const LogContext& context)
{
    Log(Level::Debug, category, messageFunc, context);
}

void Logger::Info(std::string_view category, MessageFunction messageFunc, const LogContext& context)
{
    Log(Level::Info, category, messageFunc, context);
}

void Logger::Warning(std::string_view category, MessageFunction messageFunc, const LogContext& context)
{
    Log(Level::Warning, category, messageFunc, context);
}

void Logger::Error(std::string_view category, MessageFunction messageFunc, const LogContext& context)
{
    Log(Level::Error, category, messageFunc, context);
}

void Logger::AddTransport(Engine::Ref<ITransport> transport)
{
    transports.Add(transport);
}

bool Logger::ShouldLog(Level level, std::string_view category) const
{
    // The string for the category is made only if the first two tests pass. With the level at
    // Warning (3), Info (2) is dropped and Error (4) goes through; Off (6) drops all four.
    return transports.Count() > 0 && level >= logLevel && !disabledCategories.Contains(std::string(category));
}

void Logger::Log(Level level, std::string_view category, MessageFunction messageFunc, const LogContext& context) const
{
    if (!ShouldLog(level, category))
        return;
    const std::string decorated = CategoryStyleApplier::Apply(std::string(category), loggingStyle);
    // Built once for all transports, so the lambda runs at most once for each call.
    const std::string message = messageFunc();
    for (const Engine::Ref<ITransport>& transport : transports)
        transport->Log(level, decorated, message, context);
}

} // namespace KorvaneModules::KorvaneLogging
