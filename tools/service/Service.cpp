/*
 * Holds what the roles register and finds the right handler for a request or a command. Answer()
 * picks a route by method and path and leaves everything else to the game's web service.
 * RunCommand() does the same with words, reading a command's name and argument count out of its
 * usage text. Roles have to register before requests or commands arrive, since the tables are
 * searched as they stand at that moment.
 */
#include "tools/service/Service.h"

#include "tools/service/GameEndpoints.h"
#include "tools/service/GameWebService.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>
#include <fstream>
#include <iterator>
#include <sstream>
#include <stdexcept>

namespace DevelopmentService {

namespace {

/// A command's usage, taken apart.
struct Usage {
    // "publish configuration FILE" gives a name of two words and one argument. "order PATH
    // mute|slow" gives the name "order" and one argument, and is open-ended from the word with "|"
    // on.
    explicit Usage(const std::string& text)
    {
        std::istringstream stream(text);
        for (std::string word; !isOpenEnded && stream >> word;) {
            if (word.find_first_of("[|") != std::string::npos)
                isOpenEnded = true;
            else if (argumentCount == 0 && std::islower(word.front()))
                name.push_back(word);
            else
                ++argumentCount;
        }
    }

    // True when the whole name matches the first words; if there are fewer words than the name
    // has, it is false.
    bool Names(const Words& words) const { return std::ranges::mismatch(name, words).in1 == name.end(); }
    bool Takes(const Words& arguments) const
    {
        return isOpenEnded ? arguments.size() >= argumentCount : arguments.size() == argumentCount;
    }

    Words name;
    size_t argumentCount = 0;
    bool isOpenEnded = false;
};

} // namespace

Service::Service(const std::filesystem::path& folder, const std::filesystem::path& settingsFile)
    : storage(folder)
    , settings(ReadJson(settingsFile))
{
}

void Service::Route(std::string method, std::string pathStart, RouteHandler handler)
{
    routes.push_back({std::move(method), std::move(pathStart), std::move(handler)});
}

void Service::Endpoint(const std::string& path, EndpointHandler handler)
{
    // A path can have one handler, and a second registration is refused rather than replacing the
    // first. Both cases are mistakes in a role, hence the logic_error.
    if (!SignerOf(path) || !endpoints.emplace(path, std::move(handler)).second)
        throw std::logic_error("No endpoint of the game, or one that has its role already: " + path);
}

void Service::Command(std::string usage, std::string help, CommandHandler handler)
{
    commands.push_back({std::move(usage), std::move(help), std::move(handler)});
}

std::string Service::Setting(const std::string& name) const
{
    if (!settings.contains(name) || !settings[name].is_string())
        throw std::runtime_error("The settings file has no text " + name);
    return settings[name];
}

Json Service::ReadJson(const std::filesystem::path& file)
{
    std::ifstream stream(file);
    if (!stream)
        throw std::runtime_error("The file can't be read: " + file.string());
    try {
        // The last two arguments make the parser throw on bad text and skip comments, so a
        // settings file may contain them.
        return Json::parse(stream, nullptr, true, true);
    } catch (const Json::parse_error& error) { // Its message quotes the text, which may be secret.
        throw std::runtime_error(fmt::format("{} is no JSON, at byte {}", file.string(), error.byte));
    }
}

double Service::ReadNumber(const std::string& word, const std::string& what, double lowest, double highest)
{
    double number = 0.0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    // The whole word has to be used up, so "12x" fails. The range is tested in the positive and
    // then negated because "nan" is parsed as a number, and comparisons with it are false.
    if (error != std::errc() || end != word.data() + word.size() || !(number >= lowest && number <= highest)) {
        throw std::invalid_argument(
            fmt::format("{} has to be a number from {} to {}, not \"{}\"", what, lowest, highest, word));
    }
    return number;
}

void Service::Answer(Exchange& exchange)
{
    const KnownRoute* best = nullptr;
    for (const KnownRoute& route : routes) {
        const bool fits = route.method == exchange.method && exchange.path.starts_with(route.pathStart);
        // Between two routes with equal beginnings, the one registered first stays.
        if (fits && (!best || route.pathStart.size() > best->pathStart.size()))
            best = &route;
    }
    if (!best) {
        const auto endpoint = endpoints.find(exchange.path);
        // An endpoint without a handler still goes through the checks and gets an envelope.
        AnswerAsGameWebService(*this, exchange, endpoint == endpoints.end() ? nullptr : endpoint->second);
    } else if (exchange.orderedCode) {
        // The route's handler isn't called, so its work stays undone.
        exchange.answer =
            ToText({{"returnCode", *exchange.orderedCode}, {"rc", *exchange.orderedCode}}); // as collectors call it
        exchange.outcome = std::to_string(*exchange.orderedCode);
    } else {
        best->handler(exchange);
    }
}

void Service::RunCommand(const Words& words)
{
    const KnownCommand* best = nullptr;
    for (const KnownCommand& command : commands) {
        const Usage usage(command.usage);
        // With "publish" and "publish configuration" both registered, the longer name gets the
        // words that fit both.
        if (usage.Names(words) && (!best || usage.name.size() > Usage(best->usage).name.size()))
            best = &command;
    }
    if (!best)
        throw std::invalid_argument(
            fmt::format("There is no command \"{}\"; --help lists them", fmt::join(words, " ")));

    const Usage usage(best->usage);
    // Names() has made sure that there are at least as many words as the name has.
    const Words arguments(words.begin() + std::ssize(usage.name), words.end());
    // Checked before the handler runs, so handlers may index the arguments that their usage names,
    // as GiveOrder() does with its path.
    if (!usage.Takes(arguments))
        throw std::invalid_argument("It goes like this: ./service " + best->usage);
    Storage::Transaction transaction(storage);
    best->handler(arguments);
    // Reached when the handler returns normally; if it throws, the transaction ends without a
    // commit.
    transaction.Commit();
}

std::string Service::DescribeCommands() const
{
    std::string text;
    for (const KnownCommand& command : commands)
        text += fmt::format("./service {}\n    {}\n", command.usage, command.help);
    return text;
}

} // namespace DevelopmentService
