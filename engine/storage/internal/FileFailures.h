#pragma once

#include <string>

namespace Engine {

/// What all ways to a file share.
class FileFailures {
public:
    /// The `FileError` that fits the system's reason.
    [[noreturn]] static void Throw(const std::string& path, int reason);
    /// Before each write: tests play a full disk.
    static void ThrowIfDiskIsFull(const std::string& path);
};

} // namespace Engine
