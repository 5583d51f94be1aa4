#include "runtime/console/BaseCommandHandler.h"

#include "foundation/logging/Log.h"

#include <string>

namespace {

class LogCategory final : public KorvaneModules::KorvaneLogging::ILogCategory {
public:
    std::string_view CategoryName() const override { return "DebugConsole"; }
};

} // namespace

void BaseCommandHandler::Log(std::string_view message)
{
    KorvaneModules::KorvaneLogging::Log::Info(LogCategory(), [message] { return std::string(message); });
}
