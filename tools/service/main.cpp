// The service to develop against: it stands in for everything outside the game. See docs/service.md.

#include "tools/service/Orders.h"
#include "tools/service/RequestLog.h"
#include "tools/service/Server.h"

#include <cstdio>
#include <cstdlib>
#include <fcntl.h>
#include <fmt/format.h>
#include <fstream>
#include <stdexcept>
#include <sys/file.h>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

using namespace DevelopmentService;
namespace fs = std::filesystem;

namespace {

constexpr const char* HelpBeforeCommands = R"(./service [--port N]
    starts the service alone and prints its address
)";
constexpr const char* HelpAfterCommands = R"(
  --home DIR       the player's folder, as for ./play; the service's state lies in it
  --settings FILE  the secrets to check by, in place of those of the build
  --unchecked      publishes a configuration that ./inspect configuration finds faults in
)";

/// Where a development build of the game keeps its state unless it is told otherwise.
fs::path UsualHome()
{
    const char* const data = std::getenv("XDG_DATA_HOME");
    const char* const home = std::getenv("HOME");
    if (data && *data == '/')
        return fs::path(data) / "quarlow-development";
    if (home && *home)
        return fs::path(home) / ".local/share/quarlow-development";
    return fmt::format("/tmp/quarlow-development-{}", getuid());
}

struct CommandLine {
    explicit CommandLine(const Words& given)
    {
        for (auto next = given.begin(); next != given.end();) {
            const std::string& word = *next++;
            const auto value = [&] {
                if (next == given.end() || next->empty())
                    throw std::invalid_argument(word + " wants a value after it");
                return *next++;
            };
            if (word == "--home")
                home = value();
            else if (word == "--settings")
                settings = value();
            else if (word == "--port")
                port = static_cast<int>(Service::ReadNumber(value(), "--port", 1, 65535));
            else if (word == "--attached")
                isAttached = true;
            else if (word == "--unchecked") // The script ./service asks the game, of which this program knows nothing.
                continue;
            else if (word == "--help")
                wantsHelp = true;
            else
                command.push_back(word);
        }
    }

    fs::path home = UsualHome();
    fs::path settings = QUARLOW_SETTINGS_FILE;
    std::optional<int> port;
    /// Started by a game or a test, with which it ends.
    bool isAttached = false;
    bool wantsHelp = false;
    Words command;
};

/// Empty when none runs; then this process holds the folder from here on, however long it lives.
std::string AddressOfRunningService(const fs::path& addressFile)
{
    const int file = open(addressFile.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0)
        throw std::system_error(errno, std::generic_category(), addressFile.string());
    // The holder writes its address a moment after it has taken the lock.
    while (flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        if (std::string address; std::ifstream(addressFile) >> address)
            return address;
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    fs::resize_file(addressFile, 0);
    return "";
}

/// The input closes when whoever started us is gone, even after signal 9.
void EndWithInput()
{
    std::thread([] {
        while (std::getchar() != EOF) { }
        std::_Exit(0);
    }).detach();
}

void Serve(Service& service, const CommandLine& line, const fs::path& addressFile)
{
    if (const std::string running = AddressOfRunningService(addressFile); !running.empty()) {
        if (!line.isAttached)
            throw std::runtime_error(fmt::format("A service runs on {} already: {}", line.home.string(), running));
        return fmt::print("{}\n", running);
    }
    Server server(service, line.port);
    if (!(std::ofstream(addressFile) << server.Address() << std::endl))
        throw std::runtime_error("The file can't be written: " + addressFile.string());
    fmt::print("{}\n", server.Address());
    std::fflush(stdout);
    if (line.isAttached)
        EndWithInput();
    server.Run();
}

void AddStateCommand(Service& service)
{
    service.Command("state SHELF KEY [JSON]", "prints a stored document, or replaces it", [&](const Words& words) {
        if (words.size() > 2)
            service.storage.Put(words[0], words[1], Json::parse(words[2]));
        else
            fmt::print("{}\n", ToText(service.storage.Find(words[0], words[1]).value_or(Json())));
    });
}

} // namespace

int main(int argumentCount, char** arguments)
try {
    const CommandLine line({arguments + 1, arguments + argumentCount});
    umask(0077); // It keeps secrets.
    const fs::path folder = fs::absolute(line.home) / "service";
    fs::create_directories(folder);

    Service service(folder, line.settings);
    AddLogCommand(service);
    AddOrderCommand(service);
    AddRoles(service);
    AddStateCommand(service);

    if (line.wantsHelp)
        fmt::print("{}{}{}", HelpBeforeCommands, service.DescribeCommands(), HelpAfterCommands);
    else if (line.command.empty())
        Serve(service, line, folder / "address");
    else
        service.RunCommand(line.command);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
