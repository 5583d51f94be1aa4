#pragma once

#include "tools/service/Exchange.h"
#include "tools/service/Storage.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace DevelopmentService {

using Words = std::vector<std::string>;

/// What the roles fill and the server and the commands draw on. Handlers run one at a time, each in a transaction: one
/// that throws has changed nothing. They may keep a reference to the service, and remember nothing but by its storage.
class Service {
public:
    using RouteHandler = std::function<void(Exchange&)>;
    using EndpointHandler = std::function<void(Call&)>;
    /// Gets the words after the command's name, prints to standard output, and throws what goes wrong.
    using CommandHandler = std::function<void(const Words&)>;

    Service(const std::filesystem::path& folder, const std::filesystem::path& settingsFile);

    /// Plain HTTP for paths that begin with `pathStart`; the longest beginning wins.
    void Route(std::string method, std::string pathStart, RouteHandler handler);
    /// What an endpoint of the game's web service does once a request has passed the checks.
    void Endpoint(const std::string& path, EndpointHandler handler);
    /// `usage` as in "publish configuration FILE": the name in lower case, then a word in capitals for each argument.
    /// From a word with "[" or "|" on, the handler checks the arguments itself.
    void Command(std::string usage, std::string help, CommandHandler handler);

    /// A text of the build's settings file; throws when there is none.
    std::string Setting(const std::string& name) const;
    /// Throws with the file's name.
    static Json ReadJson(const std::filesystem::path& file);
    /// Throws with `what` when the word is no number from `lowest` to `highest`.
    static double ReadNumber(const std::string& word, const std::string& what, double lowest, double highest);

    /// Hands the exchange to its route, or else to the game's web service.
    void Answer(Exchange& exchange);
    /// Throws when no command fits the words.
    void RunCommand(const Words& words);
    /// Two lines for each.
    std::string DescribeCommands() const;

    Storage storage;

private:
    struct KnownRoute {
        std::string method;
        std::string pathStart;
        RouteHandler handler;
    };
    struct KnownCommand {
        std::string usage;
        std::string help;
        CommandHandler handler;
    };

    const Json settings;
    std::vector<KnownRoute> routes;
    std::map<std::string, EndpointHandler> endpoints;
    std::vector<KnownCommand> commands;
};

/// Calls `AddName` for each roles/Name.cpp. The build writes it.
void AddRoles(Service& service);

} // namespace DevelopmentService
