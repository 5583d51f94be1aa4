#include "engine/device/AddressOpener.h"

#include "engine/core/Log.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <array>
#include <csignal>
#include <cstring>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

namespace Engine {

namespace {

constexpr std::array<std::string_view, 7> SafeSchemes = {
    "http", "https", "mailto", "market", "amzn", "itms-apps", "appmarket"};

std::string openerProgram;
std::vector<pid_t> startedOpeners;

bool IsSafeToOpen(const std::string& address)
{
    const size_t colon = address.find(':');
    if (colon == std::string::npos || std::ranges::any_of(address, [](unsigned char c) { return c < ' '; }))
        return false;
    return std::ranges::count(SafeSchemes, Text::ToLower(address.substr(0, colon))) > 0;
}

void StartOpener(std::string address)
{
    std::erase_if(startedOpeners, [](pid_t opener) { return waitpid(opener, nullptr, WNOHANG) != 0; });

    // The browser may outlive the game: it gets none of our files and signals.
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    sigset_t noSignals;
    sigemptyset(&noSignals);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setsigmask(&attributes, &noSignals);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID | POSIX_SPAWN_SETSIGMASK);

    const std::array<char*, 3> arguments = {openerProgram.data(), address.data(), nullptr};
    pid_t opener = 0;
    const int failure = posix_spawnp(&opener, openerProgram.c_str(), &files, &attributes, arguments.data(), environ);
    posix_spawnattr_destroy(&attributes);
    posix_spawn_file_actions_destroy(&files);

    if (failure == 0)
        startedOpeners.push_back(opener);
    else
        Log::Warning("{} can't be started to open an address: {}", openerProgram, std::strerror(failure));
}

} // namespace

void AddressOpener::Open(const std::string& address)
{
    if (!IsSafeToOpen(address)) {
        Log::Warning("This is no address of the web, of mail or of a store, and isn't opened: {:?}", address);
        return;
    }
    if (!openerProgram.empty())
        StartOpener(address);
    Opened().Raise(address);
}

Event<const std::string&>& AddressOpener::Opened()
{
    static Event<const std::string&> opened;
    return opened;
}

void AddressOpener::UseProgram(std::string program)
{
    openerProgram = std::move(program);
}

} // namespace Engine
