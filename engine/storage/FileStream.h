#pragma once

#include <cstdint>
#include <cstdio>
#include <memory>
#include <span>
#include <string>

namespace Engine {

enum class FileMode {
    CreateNew = 1, // fails when the file exists
    Create = 2, // an existing file loses its contents
    Open = 3,
    OpenOrCreate = 4,
    Truncate = 5, // has to exist, and loses its contents
    Append = 6, // made when absent; for writing only, and always at the end
};
enum class FileAccess { Read = 1, Write = 2, ReadWrite = 3 };
/// What other streams may do with the file meanwhile. This system tells only `None` from the rest.
enum class FileShare { None = 0, Read = 1, Write = 2, ReadWrite = 3 };

/// An open file that is read and written in place, by one thread at a time. Failures are those of `Files`.
class FileStream {
public:
    /// Throws `std::invalid_argument` for a mode that contradicts the access. A buffer of 0 bytes is none.
    FileStream(std::string path, FileMode mode, FileAccess access, FileShare share, size_t bufferSize = 4096);
    FileStream(const FileStream&) = delete;
    /// Writes what is left in the buffer, and can only log a failure: `Flush` first.
    ~FileStream();

    int64_t Length();
    int64_t Position() const;
    void Seek(int64_t position);
    /// Gives how many bytes were read: fewer than asked for only at the end of the file.
    size_t Read(std::span<uint8_t> bytes);
    void Write(std::span<const uint8_t> bytes);
    void Flush();

private:
    /// The buffer serves one direction at a time.
    void TurnTo(FileAccess wanted);

    const std::string path;
    const FileAccess access;
    FileAccess direction = FileAccess::Read;
    const std::unique_ptr<char[]> buffer;
    std::FILE* file = nullptr;
};

} // namespace Engine
