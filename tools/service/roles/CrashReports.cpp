/*
 * Takes crash reports, keeps each whole under its id and notes a short summary. A report passes
 * the check of its app, then the search for a known id, and only then is it summarized and stored.
 * The command prints what is stored, not the summaries.
 */
#include "tools/service/Service.h"

#include <fmt/format.h>
#include <sstream>

namespace DevelopmentService {

namespace {

constexpr size_t CallsInTheLog = 6;
constexpr size_t LongestCall = 160; // bytes

// A line break at the end adds no empty line: "a\nb\n" gives two lines, and an empty text none.
Words LinesOf(const std::string& text)
{
    Words lines;
    std::istringstream stream(text);
    for (std::string line; std::getline(stream, line);)
        lines.push_back(line);
    return lines;
}

/// The exception of a fiber begins with where that was started; its cause comes last.
std::string Headline(const std::string& message)
{
    const size_t cause = message.rfind("\nCaused by ");
    const size_t begin = cause == std::string::npos ? 0 : cause + 1;
    // In "A: x\nCaused by B: y\nmore" the cause is found at 4, so the line begins at 5 and ends
    // before 19: "Caused by B: y". Without a further line break the count is huge, and `substr`
    // stops at the end of the text.
    return message.substr(begin, message.find('\n', begin) - begin);
}

/// What went wrong, the innermost calls, and where the attachment is.
Words Summarize(const Json& report)
{
    // A report with neither of the two throws here, which `TakeReport` answers with 400.
    const Json& cause = report.at(report.contains("exception") ? "exception" : "signal");
    Words notes = {fmt::format("report {}: {}", report.at("id").get<std::string>(), Headline(cause.at("message")))};
    const Words calls = LinesOf(cause.at("stack"));
    for (size_t i = 0; i < calls.size() && i < CallsInTheLog; ++i)
        notes.push_back("  at " + calls[i].substr(0, LongestCall));
    const Json properties = report.value("properties", Json::object());
    if (properties.contains("CRASH_ATTACHMENT_URL"))
        notes.push_back("  see " + properties.at("CRASH_ATTACHMENT_URL").get<std::string>());
    return notes;
}

void TakeReport(Service& service, Exchange& exchange)
try {
    const Json report = Json::parse(exchange.body);
    const std::string id = report.at("id");
    exchange.deviceId = report.value("userId", "");
    if (report.at("appId") != service.Setting("CRASH_REPORTER_APP_ID")) {
        exchange.status = 403;
        exchange.notes = {"of another app"};
    } else if (service.storage.Find("crash-reports", id)) {
        exchange.notes = {"known already: " + id}; // The game has ended before it had the answer.
    } else {
        // Summarized first: a report that lacks a needed field throws before it is stored, and so
        // can't be "known already" when it is sent again.
        exchange.notes = Summarize(report);
        service.storage.Put("crash-reports", id, report);
    }
} catch (const Json::exception&) {
    exchange.status = 400;
    exchange.notes = {"unreadable"};
}

} // namespace

void AddCrashReports(Service& service)
{
    service.Route("POST", "/crash-reports", [&service](Exchange& exchange) { TakeReport(service, exchange); });
    service.Command("crashes", "prints every crash report whole, one to a line", [&service](const Words&) {
        // Oldest first. `ToText` escapes line breaks within strings, which keeps each report on
        // one line.
        for (const auto& [id, report] : service.storage.All("crash-reports"))
            fmt::print("{}\n", ToText(report));
    });
}

} // namespace DevelopmentService
