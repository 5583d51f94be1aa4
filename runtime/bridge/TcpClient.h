#pragma once

#include "engine/core/Workers.h"
#include "foundation/logging/NamedLogCategory.h"
#include "runtime/bridge/BridgeProtocol.h"

#include <chrono>
#include <stdexcept>

// For tools, in development builds only: the client believes whichever program on this machine names the project.
namespace KorvaneModules::LocalProcessBridge::Client {

using LogCategory = KorvaneLogging::NamedLogCategory<"LocalProcessBridge">;

class LocateTcpServerException final : public std::runtime_error {
public:
    explicit LocateTcpServerException(const std::string& projectPath);
};

/// Sends named actions to the editor that has a project open, each over a connection of its own. Any thread may call.
/// A failure is an `Engine::SocketError`.
class ITcpClient {
public:
    using Arguments = std::vector<std::string>;
    using Answer = Engine::Ref<Engine::ResultTask<std::string>>;

    virtual ~ITcpClient() = default;

    /// Blocks until the answer is whole.
    virtual std::string RunAction(const std::string& action, const Arguments& arguments) const = 0;
    virtual Answer RunActionAsync(const std::string& action, const Arguments& arguments) const = 0;
};

class TcpClient final : public ITcpClient {
public:
    /// As an override: the port that `Initialize` has found.
    static constexpr int OwnPort = -1;

    /// How long a program on a port may take to name its project.
    static constexpr std::chrono::milliseconds QueryLimit{999};

    /// Blocks for up to `queryLimit` for each port that is taken; `TcpClientFactory` does it on a worker. Throws
    /// `LocateTcpServerException`.
    void Initialize(const std::string& projectDirectory, int firstPort = Common::Constants::STARTING_PORT,
        std::chrono::milliseconds queryLimit = QueryLimit);

    std::string RunAction(const std::string& action, const Arguments& arguments) const override;
    std::string RunAction(const std::string& action, const Arguments& arguments, int portOverride) const;
    Answer RunActionAsync(const std::string& action, const Arguments& arguments) const override;
    Answer RunActionAsync(const std::string& action, const Arguments& arguments, int portOverride) const;

private:
    int port = 0;
};

class TcpClientFactory {
public:
    static Engine::Ref<Engine::ResultTask<Engine::Ref<ITcpClient>>> Create(std::string projectDirectory,
        int firstPort = Common::Constants::STARTING_PORT, std::chrono::milliseconds queryLimit = TcpClient::QueryLimit);
};

} // namespace KorvaneModules::LocalProcessBridge::Client
