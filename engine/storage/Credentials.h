#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Secrets by name, encrypted with a key of this installation. On a desktop both lie in the persistent folder, in files
/// that only the owner can read: a copy of the secrets without the key, or of the preferences, gives nothing away.
/// Nothing here throws for the disk, or logs a name or a secret. Main thread only.
class Credentials {
public:
    /// Returns when the secret is on the disk. False, and a warning, when it can't be written.
    static bool Store(std::string_view name, std::string_view secret);
    /// None when it is missing or can't be read.
    static std::optional<std::string> Read(std::string_view name);
    /// A missing one is fine. False, and a warning, when the change can't be written.
    static bool Delete(std::string_view name);

    // The files in the persistent folder.
    static constexpr std::string_view FileName = "credentials";
    static constexpr std::string_view KeyFileName = "credentials.key";
};

} // namespace Engine
