#include "foundation/logging/Log.h"

#include "foundation/logging/Logger.h"

namespace KorvaneModules::KorvaneLogging {

ILogger& Log::TheLogger()
{
    static Logger* const logger = new Logger; // Static objects may log as they go.
    return *logger;
}

} // namespace KorvaneModules::KorvaneLogging
