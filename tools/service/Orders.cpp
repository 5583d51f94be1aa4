/*
 * Makes the service misbehave on request, to show how a client copes. The "order" command checks
 * an order and stores it under the beginning of a path. For each request, AnswerAsOrdered() takes
 * the stored order with the longest fitting beginning, counts it, and either lets the service
 * answer or fills the exchange itself. Orders live in storage alone, so the command and the
 * request handling share nothing else. The caller has to carry out the Delivery that comes back,
 * as nothing here waits or keeps a connection open.
 */
#include "tools/service/Orders.h"

#include <array>
#include <cstring>
#include <fmt/format.h>
#include <stdexcept>

namespace DevelopmentService {

namespace {

// The part from "mute|slow" on is open-ended to Service, which therefore guarantees just PATH;
// ReadOrder() checks the rest.
constexpr const char* Usage = "order PATH mute|slow SECONDS|rubbish [KIND]|status N|code N|normal [--times N]";

/// Its text begins, goes on with a number of copies of the filler, and ends.
struct Rubbish {
    // The table holds just the parts, and the long texts are put together when they are sent:
    // 25'000 copies of 16 characters make a nonce value of 400'000.
    const char* name;
    const char* contentType;
    const char* begin;
    const char* filler = "";
    size_t copies = 0;
    const char* end = "";

    std::string Text() const
    {
        std::string text = begin;
        text.reserve(text.size() + copies * std::strlen(filler) + std::strlen(end));
        for (size_t i = 0; i < copies; ++i)
            text += filler;
        return text + end;
    }
};

// KIND is the position in this table, counted from 1. Stored orders keep that number, so a new
// kind belongs at the end.
constexpr std::array<Rubbish, 7> KindsOfRubbish = {{
    {"an HTML page", "text/html", "<!DOCTYPE html><html><body><h1>Welcome to the hotel's network</h1></body></html>"},
    {"half a JSON text", "application/json", R"({"returnCode": 0, "configuration": {"Version": 99, "Boo)"},
    {"fields of the wrong type", "application/json",
        R"({"returnCode": ["fine"], "time": "noon", "nonce": 7, "device": 7, "configuration": "new"})"},
    {"no bytes", "application/json", ""},
    {"a class that nobody knows", "application/json", R"({"returnCode": 0, "_type_": "Nobody"})"},
    {"an endless nonce", "application/json", R"({"returnCode": 0, "nonce": {"session": "1", "value": ")",
        "0123456789abcdef", 25'000, R"("}})"},
    {"millions of numbers", "application/json", R"({"returnCode": 0, "metaData": {"numbers": [0)",
        ",1,2,3,4,5,6,7,8,9,0,1,2,3,4,5,6", 100'000, "]}}"},
}};

Json ReadOrder(Words words)
{
    Json order = {{"obeyed", 0}};
    // "status 503 --times 3" has "--times" last but one; both words are cut off, and "status 503"
    // is left for the checks below. The size test keeps at least one word in front.
    if (words.size() > 2 && words[words.size() - 2] == "--times") {
        order["times"] = static_cast<int>(Service::ReadNumber(words.back(), "--times", 1, 1e9));
        words.resize(words.size() - 2);
    }
    // Without a kind the text is empty, fits no branch and ends in the usage message.
    const std::string kind = words.empty() ? "" : words[0];
    order["kind"] = kind;
    // Seconds may have a fraction; the other numbers are cut to whole ones.
    if (kind == "slow" && words.size() == 2)
        order["number"] = Service::ReadNumber(words[1], "SECONDS", 0, 3600);
    else if (kind == "status" && words.size() == 2)
        order["number"] = static_cast<int>(Service::ReadNumber(words[1], "A status", 200, 599));
    else if (kind == "code" && words.size() == 2)
        order["number"] = static_cast<int>(Service::ReadNumber(words[1], "A code", -1e9, 1e9));
    else if (kind == "rubbish" && words.size() == 2)
        order["number"] = static_cast<int>(Service::ReadNumber(words[1], "KIND", 1, KindsOfRubbish.size()));
    else if (words.size() != 1 || (kind != "mute" && kind != "rubbish" && kind != "normal"))
        throw std::invalid_argument(fmt::format("It goes like this: ./service {}", Usage));
    return order;
}

void GiveOrder(Storage& storage, const Words& words)
{
    const std::string& path = words[0];
    if (!path.starts_with('/'))
        throw std::invalid_argument(fmt::format("A path begins with \"/\"; \"{}\" doesn't", path));
    // Read before earlier orders are removed, so a wrong order throws while they are still in
    // place.
    const Json order = ReadOrder({words.begin() + 1, words.end()});
    // The last word holds for everything below its path.
    for (const auto& [earlier, _] : storage.All("orders")) {
        // An order for "/a" replaces those for "/a" and "/a/b". One for "/a/b" leaves "/a" as it
        // is, which is why "normal" is stored too: it shields its paths from a shorter order.
        if (earlier.starts_with(path))
            storage.Remove("orders", earlier);
    }
    storage.Put("orders", path, order);
}

/// The one with the longest path that fits; it counts as obeyed once more.
Json TakeOrder(Storage& storage, const std::string& path)
{
    std::string pathStart;
    Json order = {{"kind", "normal"}};
    for (const auto& [start, given] : storage.All("orders")) {
        // Beginnings are compared as text, not by path segments: "/game" fits "/games/list" as
        // well.
        if (path.starts_with(start) && start.size() > pathStart.size()) {
            pathStart = start;
            order = given;
        }
    }
    // Stored paths begin with "/", so an empty beginning means that no order fitted.
    if (pathStart.empty())
        return order;

    Json next = order;
    next["obeyed"] = order["obeyed"].get<int>() + 1;
    // With "times" 2, the first request stores 1 and the second reaches 2 and removes the order.
    // Without "times" the count is compared with 0, which it has passed already, so the order
    // stays.
    if (next["obeyed"] == next.value("times", 0))
        storage.Remove("orders", pathStart);
    else
        storage.Put("orders", pathStart, next);
    // The caller gets the count from before this request, beginning at 0.
    return order;
}

/// So that the log names it even when no role looks at the request.
std::string SenderOf(const Exchange& exchange)
{
    const Json body = Json::parse(exchange.body, nullptr, false);
    const Json::json_pointer place("/context/deviceUid");
    return body.contains(place) && body[place].is_string() ? body[place].get<std::string>() : "";
}

} // namespace

void AddOrderCommand(Service& service)
{
    service.Command(Usage, "misbehaves for paths that begin with PATH, until told otherwise or N times",
        [&service](const Words& words) { GiveOrder(service.storage, words); });
}

Delivery AnswerAsOrdered(Service& service, Exchange& exchange)
{
    const Json order = TakeOrder(service.storage, exchange.path);
    const std::string kind = order["kind"];
    if (kind == "normal" || kind == "slow" || kind == "code") {
        // Has to be set before Answer(), which then replies with the code and leaves the work
        // undone.
        if (kind == "code")
            exchange.orderedCode = order["number"].get<int>();
        service.Answer(exchange);
        // The delay is handed back, not slept here, because the server calls this under its lock.
        return {.delaySeconds = kind == "slow" ? order["number"].get<double>() : 0.0};
    }

    exchange.deviceId = SenderOf(exchange);
    exchange.notes.emplace_back("as ordered");
    if (kind == "status") {
        // The outcome stays unset, so the log falls back to "status" and this number.
        exchange.status = order["number"];
    } else if (kind == "rubbish") {
        // Without KIND the kinds take turns: a count of 0 gives kind 1, 6 gives 7, and 7 gives 1
        // again.
        const size_t number = order.value("number", order["obeyed"].get<size_t>() % KindsOfRubbish.size() + 1);
        const Rubbish& rubbish = KindsOfRubbish.at(number - 1);
        exchange.contentType = rubbish.contentType;
        exchange.answer = rubbish.Text();
        exchange.outcome = rubbish.name;
    } else {
        exchange.outcome = "mute";
    }
    return {.isMute = kind == "mute"};
}

} // namespace DevelopmentService
