#pragma once

#include <chrono>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

/// Refused, reset, or not done in time. The message names the port and the reason.
class SocketError final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A TCP connection to another program on this machine, closed with this object. Its calls block, on any thread, and
/// throw `SocketError`; on a worker, `WorkCancelled` at the quit. Only development builds have it.
class LocalConnection {
public:
    /// Bytes; whoever sends more is cut off.
    static constexpr size_t LongestAnswer = size_t{64} << 20;

    /// `limit`: real time for all that is done with it, connecting included. None: for ever.
    explicit LocalConnection(int port, std::optional<std::chrono::milliseconds> limit = std::nullopt);
    LocalConnection(const LocalConnection&) = delete;
    ~LocalConnection();

    void Write(std::string_view bytes);
    /// Until the other side closes.
    std::string ReadToEnd();

private:
    /// To the loopback address of that family. Gives the system's reason of a failure, or 0.
    int Connect(int family);
    /// False when the time is over.
    bool WaitFor(short events);
    void Close();
    [[noreturn]] void Fail(int reason) const;

    const int port;
    std::optional<std::chrono::steady_clock::time_point> deadline;
    int descriptor = -1;
};

} // namespace Engine
