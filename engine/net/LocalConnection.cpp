/*
 * Talks to a program on the same machine over a non-blocking TCP socket and makes it look blocking
 * by means of `poll`. The constructor connects, first by IPv4 and then by IPv6, after which
 * `Write` and `ReadToEnd` loop until their work is done. They wait in `WaitFor` before each
 * transfer of bytes; it keeps the common deadline and notices a cancellation. Failures leave
 * through `Fail` as a `SocketError`, a cancellation as `WorkCancelled`.
 */
#include "engine/net/LocalConnection.h"

#if QUARLOW_DEVELOPMENT

#include "engine/core/WorkCancelled.h"

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstring>
#include <fmt/format.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>
#include <utility>

namespace Engine {

LocalConnection::LocalConnection(int port, std::optional<std::chrono::milliseconds> limit)
    : port(port)
{
    // `Connect` narrows the port to 16 bits, where 65537 would turn into 1.
    if (port < 1 || port > UINT16_MAX)
        Fail(EINVAL);
    // Fixed once, so connecting, writing and reading draw on the same time.
    if (limit)
        deadline = std::chrono::steady_clock::now() + *limit;
    // "localhost" is either.
    if (const int reason = Connect(AF_INET); reason != 0 && Connect(AF_INET6) != 0)
        Fail(reason);
}

LocalConnection::~LocalConnection()
{
    Close();
}

void LocalConnection::Write(std::string_view bytes)
{
    while (!bytes.empty()) {
        if (!WaitFor(POLLOUT))
            Fail(ETIMEDOUT);
        // With `MSG_NOSIGNAL` a connection closed by the other side is reported as an error;
        // otherwise the signal could end the process.
        const ssize_t sent = send(descriptor, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        // The system may take only a part: of 10 bytes with 4 sent, 6 remain for the next round.
        if (sent >= 0)
            bytes.remove_prefix(static_cast<size_t>(sent));
        else if (errno != EAGAIN && errno != EINTR)
            Fail(errno);
    }
}

std::string LocalConnection::ReadToEnd()
{
    std::string all;
    std::array<char, 4096> chunk;
    // An answer of exactly `LongestAnswer` bytes gets another round, in which its end can be seen.
    while (all.size() <= LongestAnswer) {
        if (!WaitFor(POLLIN))
            Fail(ETIMEDOUT);
        const ssize_t received = recv(descriptor, chunk.data(), chunk.size(), 0);
        if (received == 0)
            return all;
        if (received > 0)
            all.append(chunk.data(), static_cast<size_t>(received));
        else if (errno != EAGAIN && errno != EINTR)
            Fail(errno);
    }
    Fail(EMSGSIZE);
}

// Leaves the descriptor open only on success, so the constructor can try the other family. When
// both fail, it reports the reason of the first.
int LocalConnection::Connect(int family)
{
    descriptor = socket(family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (descriptor < 0)
        return errno;

    const uint16_t number = htons(static_cast<uint16_t>(port));
    const sockaddr_in four{.sin_family = AF_INET, .sin_port = number, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    const sockaddr_in6 six{.sin6_family = AF_INET6, .sin6_port = number, .sin6_addr = in6addr_loopback};
    const int result = family == AF_INET ? connect(descriptor, reinterpret_cast<const sockaddr*>(&four), sizeof four)
                                         : connect(descriptor, reinterpret_cast<const sockaddr*>(&six), sizeof six);
    int reason = result == 0 ? 0 : errno;
    if (reason == EINPROGRESS) {
        // A thread that was held up past its limit may well find the connection made.
        WaitFor(POLLOUT);
        pollfd outcome{descriptor, POLLOUT, 0};
        socklen_t size = sizeof reason;
        // Being writable means just that the attempt is over. `SO_ERROR` tells how it went and
        // puts 0 into `reason` on success.
        if (poll(&outcome, 1, 0) <= 0 || getsockopt(descriptor, SOL_SOCKET, SO_ERROR, &reason, &size) != 0)
            reason = ETIMEDOUT;
    }
    if (reason != 0)
        Close();
    return reason;
}

bool LocalConnection::WaitFor(short events)
{
    using namespace std::chrono;
    constexpr milliseconds LongestDeafWait{50};
    while (!WorkCancelled::IsAskedFor()) {
        milliseconds wait = LongestDeafWait;
        // Rounded up, so that a remaining 0.3 ms is waited for as 1 ms and doesn't count as over.
        // Waits are cut to 50 ms because `poll` doesn't notice a cancellation.
        if (deadline)
            wait = std::min(wait, ceil<milliseconds>(*deadline - steady_clock::now()));
        if (wait.count() <= 0)
            return false;
        pollfd wanted{descriptor, events, 0};
        const int ready = poll(&wanted, 1, static_cast<int>(wait.count()));
        if (ready > 0 || (ready < 0 && errno != EINTR))
            return ready > 0;
    }
    Close(); // While it connects, no destructor would.
    throw WorkCancelled();
}

void LocalConnection::Close()
{
    // Resetting the descriptor makes a second call harmless, such as the destructor's.
    if (descriptor >= 0)
        close(std::exchange(descriptor, -1));
}

void LocalConnection::Fail(int reason) const
{
    throw SocketError(fmt::format("localhost:{}: {}", port, std::strerror(reason)));
}

} // namespace Engine

#endif
