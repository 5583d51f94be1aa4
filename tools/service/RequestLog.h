#pragma once

#include "tools/service/Service.h"

namespace DevelopmentService {

/// `./service log`.
void AddLogCommand(Service& service);

/// Keeps a line for the exchange, or one for each of its notes: time, device, path, what mattered, outcome.
void WriteToLog(Storage& storage, const Exchange& exchange);

} // namespace DevelopmentService
