#pragma once

#include "engine/core/Log.h"
#include "foundation/logging/ITransport.h"

namespace KorvaneModules::KorvaneLogging {

/// Writes into the platform's log, as "category: message".
class EngineConsoleTransport final : public ITransport {
public:
    void Log(Level level, const std::string& category, const std::string& message, const LogContext& context) override;

private:
    static Engine::LogKind LogTypeFromLevel(Level level);
};

} // namespace KorvaneModules::KorvaneLogging
