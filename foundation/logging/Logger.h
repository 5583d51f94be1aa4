#pragma once

#include "foundation/logging/ILogger.h"
#include "foundation/logging/LoggingStyle.h"

#include <string>

namespace KorvaneModules::KorvaneLogging {

/// Drops what is below its level, of a disabled category, or has nowhere to go, before the message is built. Runs on
/// the caller's thread; transports are added before other threads log.
class Logger final : public ILogger {
public:
    void Debug(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) override;
    void Info(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) override;
    void Warning(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) override;
    void Error(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) override;
    void AddTransport(Engine::Ref<ITransport> transport) override;
    const Engine::OrderedSet<Engine::Ref<ITransport>>& Transports() const override { return transports; }

    Level LogLevel() const { return logLevel; }
    void SetLogLevel(Level level) { logLevel = level; }

    Engine::OrderedSet<std::string> disabledCategories;
    LoggingStyle loggingStyle;

private:
    bool ShouldLog(Level level, std::string_view category) const;
    void Log(Level level, std::string_view category, MessageFunction messageFunc, const LogContext& context) const;

    Engine::OrderedSet<Engine::Ref<ITransport>> transports;
    Level logLevel = Level::Trace;
};

} // namespace KorvaneModules::KorvaneLogging
