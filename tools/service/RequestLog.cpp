/*
 * Keeps the request log in storage and prints it for the "log" command. WriteToLog() formats whole
 * lines when a request has been answered, so the command just prints them as they were stored.
 */
#include "tools/service/RequestLog.h"

#include "tools/service/Secrets.h"

#include <algorithm>
#include <ctime>
#include <fmt/chrono.h>

namespace DevelopmentService {

void AddLogCommand(Service& service)
{
    service.Command("log", "lists what came in: time, device, path, what mattered, return code", [&](const Words&) {
        for (const auto& [_, line] : service.storage.All("log"))
            fmt::print("{}\n", line.get<std::string>());
    });
}

void WriteToLog(Storage& storage, const Exchange& exchange)
{
    const std::string device = exchange.deviceId.empty() ? "-" : DeviceName(exchange.deviceId);
    const std::string outcome = exchange.outcome.empty() ? fmt::format("status {}", exchange.status) : exchange.outcome;
    // Without notes, a single empty one makes the loop run once, so the exchange still gets its
    // line.
    for (const std::string& note : exchange.notes.empty() ? Words{""} : exchange.notes) {
        std::string line = fmt::format("{:%F %T}  {:6}  {:30}  {}{}-> {}", fmt::localtime(std::time(nullptr)), device,
            exchange.path, note, note.empty() ? "" : " ", outcome);
        // A sender must not forge lines or steer the terminal.
        std::ranges::replace_if(line, [](unsigned char character) { return character < ' '; }, ' ');
        // The replacement above compares bytes as unsigned; as signed ones, the bytes of non-ASCII
        // letters could count as below a space and be lost.
        storage.Append("log", line);
    }
}

} // namespace DevelopmentService
