#pragma once

#include <string>
#include <vector>

// What the client shares with the server in an editor.
namespace KorvaneModules::LocalProcessBridge::Common {

struct Constants {
    static constexpr int STARTING_PORT = 51234;
    /// Each takes the next free port.
    static constexpr int MAX_SUPPORTED_SERVER_INSTANCES = 9;
    /// The answer to an action that the server doesn't know.
    static constexpr const char* COMMAND_NOT_SUPPORTED = "CommandNotSupported";
    static constexpr const char* GET_SUPPORTED_COMMANDS = "GetSupportedCommands";
    /// Answered with the full path of the server's project.
    static constexpr const char* GET_EDITOR_PROJECT = "GetEditorProject";
};

/// A request. The server has to see by itself where it ends; it answers with a text, and closes.
struct ActionContainer {
    std::string Action;
    std::vector<std::string> Arguments;

    /// As it is sent.
    std::string ToJson() const;
};

} // namespace KorvaneModules::LocalProcessBridge::Common
