#pragma once

#include <string>

namespace Engine {

/// Where files lie. Known before the first scene; the start-up may name others. May be asked from any thread.
class Folders {
public:
    /// Private to the game and the player: state that lasts.
    static std::string Persistent();
    static std::string Temporary();
    /// Authored content as text.
    static const std::string& Content();
    /// Baked files that are read as they are, "Levels/main.assetbundle" for one.
    static const std::string& Streaming();
    /// Where the game itself is installed.
    static const std::string& Application();
    /// Keys, secrets and addresses of this build.
    static const std::string& SettingsFile();

    // Before other threads run.
    /// Made when absent, for the owner only. The temporary folder lies in it from then on.
    static void SetPersistent(const std::string& folder);
    static void SetContent(std::string folder);
    static void SetStreaming(std::string folder);
    /// The folders of this machine.
    static void Restart();
};

} // namespace Engine
