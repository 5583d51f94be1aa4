/*
 * Forwards static calls to the one logger behind `TheLogger`, so that no package has to be handed
 * a logger. Each call turns the category object into its name and passes the message function on
 * uncalled; the logger decides whether it runs.
 */
#pragma once

#include "foundation/logging/ILogCategory.h"
#include "foundation/logging/ILogger.h"

namespace KorvaneModules::KorvaneLogging {

/// Where every package writes its diagnostics:
///
///     Log::Info(LogCategory::Instance(), [&] { return fmt::format("Loaded {}", name); });
///
/// The game adds no transport, so the messages are not even built.
class Log {
public:
    // The logger runs the lambda before this returns or not at all, so it may capture locals by
    // reference.
    static void Debug(const ILogCategory& category, MessageFunction messageFunc, const LogContext& context = {})
    {
        TheLogger().Debug(category.CategoryName(), messageFunc, context);
    }
    static void Info(const ILogCategory& category, MessageFunction messageFunc, const LogContext& context = {})
    {
        TheLogger().Info(category.CategoryName(), messageFunc, context);
    }
    static void Warning(const ILogCategory& category, MessageFunction messageFunc, const LogContext& context = {})
    {
        TheLogger().Warning(category.CategoryName(), messageFunc, context);
    }
    static void Error(const ILogCategory& category, MessageFunction messageFunc, const LogContext& context = {})
    {
        TheLogger().Error(category.CategoryName(), messageFunc, context);
    }
    static void AddTransport(Engine::Ref<ITransport> transport) { TheLogger().AddTransport(std::move(transport)); }
    // The check is a `dynamic_cast`, so a transport of a class derived from `T` counts too.
    template <class T> static bool TransportOfTypeExists() { return TheLogger().TransportOfTypeExists<T>(); }

private:
    static ILogger& TheLogger();
};

} // namespace KorvaneModules::KorvaneLogging
