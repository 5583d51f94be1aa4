#include "runtime/bridge/TcpClient.h"

#if QUARLOW_DEVELOPMENT

#include "engine/net/LocalConnection.h"
#include "engine/storage/Files.h"
#include "foundation/logging/Log.h"

#include <fmt/format.h>

namespace KorvaneModules::LocalProcessBridge::Client {

using Engine::LocalConnection;
using Engine::Ref;
using std::chrono::milliseconds;

namespace {

constexpr milliseconds ProbeLimit{10};

std::string Exchange(int port, const Common::ActionContainer& request, std::optional<milliseconds> limit = {})
{
    LocalConnection connection(port, limit);
    connection.Write(request.ToJson());
    return connection.ReadToEnd();
}

bool IsLive(int port)
try {
    const LocalConnection probe(port, ProbeLimit);
    return true;
} catch (const Engine::SocketError&) {
    return false;
}

/// Any program may sit on the port, and do anything with the question.
bool Serves(int port, const std::string& projectPath, milliseconds limit)
try {
    return Exchange(port, {Common::Constants::GET_EDITOR_PROJECT}, limit) == projectPath;
} catch (const Engine::SocketError&) {
    KorvaneLogging::Log::Info(
        LogCategory::Instance(), [port] { return fmt::format("Failed to connect to port {}.", port); });
    return false;
}

} // namespace

LocateTcpServerException::LocateTcpServerException(const std::string& projectPath)
    : std::runtime_error("No editor instance was found for the project " + projectPath
          + ". The project has to be open and to include the package com.vudaradidave.local-process-bridge, and the "
            "TCP server has to be started in that editor instance. The package's read-me has the details.")
{
}

void TcpClient::Initialize(const std::string& projectDirectory, int firstPort, milliseconds queryLimit)
{
    const std::string projectPath = Engine::Paths::Full(projectDirectory);
    const int end = firstPort + Common::Constants::MAX_SUPPORTED_SERVER_INSTANCES;
    for (int candidate = firstPort; candidate < end; ++candidate) {
        if (IsLive(candidate) && Serves(candidate, projectPath, queryLimit)) {
            port = candidate;
            return;
        }
    }
    throw LocateTcpServerException(projectPath);
}

std::string TcpClient::RunAction(const std::string& action, const Arguments& arguments) const
{
    return RunAction(action, arguments, OwnPort);
}

std::string TcpClient::RunAction(const std::string& action, const Arguments& arguments, int portOverride) const
{
    return Exchange(portOverride == OwnPort ? port : portOverride, {action, arguments});
}

ITcpClient::Answer TcpClient::RunActionAsync(const std::string& action, const Arguments& arguments) const
{
    return RunActionAsync(action, arguments, OwnPort);
}

ITcpClient::Answer TcpClient::RunActionAsync(
    const std::string& action, const Arguments& arguments, int portOverride) const
{
    constexpr bool WaitsForOthers = true;
    return Engine::Workers::Compute(
        [client = *this, action, arguments, portOverride] { return client.RunAction(action, arguments, portOverride); },
        WaitsForOthers);
}

Ref<Engine::ResultTask<Ref<ITcpClient>>> TcpClientFactory::Create(
    std::string projectDirectory, int firstPort, milliseconds queryLimit)
{
    return Engine::Workers::Compute(
        [directory = std::move(projectDirectory), firstPort, queryLimit]() -> Ref<ITcpClient> {
            const auto client = Engine::MakeRef<TcpClient>();
            client->Initialize(directory, firstPort, queryLimit);
            return client;
        });
}

} // namespace KorvaneModules::LocalProcessBridge::Client

#endif
