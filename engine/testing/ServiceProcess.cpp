/*
 * Runs the program `service` with one end of a socket pair as its input, output and errors, and
 * reads the other end. The constructor leaves the child running once its first line has given an
 * address, while Command reads to the end of the output and goes by the exit status. Both ways
 * close the line and wait for the process.
 */
#include "engine/testing/ServiceProcess.h"

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/text/Text.h"

#include <array>
#include <cerrno>
#include <csignal>
#include <spawn.h>
#include <stdexcept>
#include <sys/socket.h>
#include <sys/wait.h>
#include <system_error>
#include <unistd.h>

namespace Engine {

namespace {

// A read that gets nothing for this long fails, and ReadMore answers as if the output had ended.
constexpr timeval LongestSilence = {.tv_sec = 20};

struct Child {
    pid_t process;
    int line;
};

// Takes the words by value because posix_spawn wants pointers to writable text, which have to stay
// valid until it returns.
Child Spawn(std::vector<std::string> words)
{
    std::string program = Paths::Combine(Folders::Application(), "service");
    std::vector<char*> arguments = {program.data()};
    for (std::string& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);

    std::array<int, 2> ends{};
    // Close-on-exec keeps our end out of the child, which would otherwise hold the line open
    // itself and not notice when we are gone. The copies made by dup2 below don't inherit the
    // flag.
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends.data()) != 0)
        throw std::system_error(errno, std::generic_category(), program);
    const auto [ours, theirs] = ends;
    setsockopt(ours, SOL_SOCKET, SO_RCVTIMEO, &LongestSilence, sizeof(LongestSilence));

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    for (const int file : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO})
        posix_spawn_file_actions_adddup2(&files, theirs, file);
    pid_t process = -1;
    const int error = posix_spawn(&process, program.c_str(), &files, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    // While we held this end too, reading would not find the end of the output when the child
    // exits.
    close(theirs);
    if (error != 0) {
        close(ours);
        throw std::system_error(error, std::generic_category(), program);
    }
    return {process, ours};
}

/// False at the end of the output.
bool ReadMore(int line, std::string& output)
{
    std::array<char, 4096> piece{};
    const ssize_t count = TEMP_FAILURE_RETRY(read(line, piece.data(), piece.size()));
    if (count > 0)
        output.append(piece.data(), static_cast<size_t>(count));
    return count > 0;
}

/// Whether it had succeeded.
bool Bury(pid_t process)
{
    int status = 0;
    TEMP_FAILURE_RETRY(waitpid(process, &status, 0));
    // A child that a signal ended counts as failed.
    return WIFEXITED(status) && WEXITSTATUS(status) == 0;
}

} // namespace

ServiceProcess::ServiceProcess(const std::string& home, const std::vector<std::string>& switches)
{
    std::vector<std::string> words = {"--home", home, "--attached"};
    words.insert(words.end(), switches.begin(), switches.end());
    const Child child = Spawn(std::move(words));
    process = child.process;
    line = child.line;

    std::string output;
    // Without a line break, whatever came before the end is taken, and becomes the message if it
    // is no address.
    while (output.find('\n') == std::string::npos && ReadMore(line, output)) { }
    address = Text::Trim(output);
    if (!address.starts_with("http://")) {
        // No destructor runs for an object whose constructor throws, so the child has to be ended
        // here.
        End();
        throw std::runtime_error(address.empty() ? "It names no address" : address);
    }
}

ServiceProcess::~ServiceProcess()
{
    End();
}

void ServiceProcess::End()
{
    kill(process, SIGKILL); // Whatever it has answered is on the disk.
    Bury(process);
    close(line);
}

std::string ServiceProcess::Command(const std::vector<std::string>& words)
{
    const Child child = Spawn(words);
    std::string output;
    while (ReadMore(child.line, output)) { }
    // Closed before the wait, so that a child that still reads its input finds the end of it.
    close(child.line);
    if (!Bury(child.process))
        throw std::runtime_error(output);
    return output;
}

} // namespace Engine
