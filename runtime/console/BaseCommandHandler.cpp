/*
 * Writes messages of command handlers to the log under one category.
 */
#include "runtime/console/BaseCommandHandler.h"

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

#include <string>

namespace {

using LogCategory = KorvaneModules::KorvaneLogging::NamedLogCategory<"DebugConsole">;

} // namespace

void BaseCommandHandler::Log(std::string_view message)
{
    // Captures a view and makes the string only when called.
    KorvaneModules::KorvaneLogging::Log::Info(LogCategory(), [message] { return std::string(message); });
}
