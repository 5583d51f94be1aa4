/*
 * Puts a buffered C stream over a file descriptor, with one position for reading and writing. The
 * constructor checks the mode against the access, opens, locks, empties the file if asked, and
 * only then attaches the buffer. `Read` and `Write` go through `TurnTo`, which settles the buffer
 * whenever the direction changes. Failures of the system throw through `FileFailures`, except in
 * the destructor, which logs.
 */
#include "engine/storage/FileStream.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/internal/FileFailures.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {

namespace {

// Holds no `O_TRUNC`: opening would then empty the file before the lock is won. `O_EXCL` makes the
// check for an existing file and its creation one step.
int OpeningFlags(FileMode mode, FileAccess access)
{
    int flags = access == FileAccess::Read ? O_RDONLY : access == FileAccess::Write ? O_WRONLY : O_RDWR;
    if (mode != FileMode::Open && mode != FileMode::Truncate)
        flags |= O_CREAT;
    if (mode == FileMode::CreateNew)
        flags |= O_EXCL;
    if (mode == FileMode::Append)
        flags |= O_APPEND;
    return flags | O_CLOEXEC;
}

} // namespace

FileStream::FileStream(std::string filePath, FileMode mode, FileAccess access, FileShare share, size_t bufferSize)
    : path(std::move(filePath))
    , access(access)
    , buffer(std::make_unique<char[]>(bufferSize))
{
    const bool needsWriting = mode != FileMode::Open && mode != FileMode::OpenOrCreate;
    if ((needsWriting && access == FileAccess::Read) || (mode == FileMode::Append && access != FileAccess::Write))
        throw std::invalid_argument(path + ": The mode doesn't go with the access");
    if (Files::FolderExists(path))
        FileFailures::Throw(path, EISDIR);

    const int descriptor = open(path.c_str(), OpeningFlags(mode, access), 0666);
    if (descriptor < 0)
        FileFailures::Throw(path, errno);
    // The reason comes by value, so `close` can't overwrite the `errno` it was taken from.
    const auto giveUp = [&](int reason) {
        close(descriptor);
        FileFailures::Throw(path, reason);
    };
    // Shared locks get along with each other, an exclusive one with none. Errors other than a held
    // lock pass, so a disk without locks still works.
    if (flock(descriptor, (share == FileShare::None ? LOCK_EX : LOCK_SH) | LOCK_NB) != 0 && errno == EWOULDBLOCK)
        giveUp(EBUSY);
    // Only now: a file that another stream holds keeps its contents.
    if ((mode == FileMode::Create || mode == FileMode::Truncate) && ftruncate(descriptor, 0) != 0)
        giveUp(errno);
    // `O_APPEND` moves the position only at a write; this makes `Position` right before the first
    // one.
    if (mode == FileMode::Append)
        lseek(descriptor, 0, SEEK_END);

    // Unlike `fopen`, `fdopen` doesn't empty the file for "w".
    file = fdopen(descriptor, access == FileAccess::Read ? "r" : access == FileAccess::Write ? "w" : "r+");
    if (!file)
        giveUp(errno);
    std::setvbuf(file, bufferSize > 0 ? buffer.get() : nullptr, bufferSize > 0 ? _IOFBF : _IONBF, bufferSize);
}

FileStream::~FileStream()
{
    // `buffer` is a member and goes after this body, so `fclose` can still write from it.
    if (std::fclose(file) != 0)
        Log::Error("{} was not written to its end: {}", path, std::strerror(errno));
}

int64_t FileStream::Length()
{
    Flush();
    struct stat status{};
    if (fstat(fileno(file), &status) != 0)
        FileFailures::Throw(path, errno);
    return status.st_size;
}

int64_t FileStream::Position() const
{
    return ftello(file);
}

void FileStream::Seek(int64_t position)
{
    if (fseeko(file, position, SEEK_SET) != 0)
        FileFailures::Throw(path, errno);
}

size_t FileStream::Read(std::span<uint8_t> bytes)
{
    TurnTo(FileAccess::Read);
    // The mark left by an earlier read at the end would hide bytes added since.
    std::clearerr(file);
    const size_t count = bytes.empty() ? 0 : std::fread(bytes.data(), 1, bytes.size(), file);
    if (std::ferror(file))
        FileFailures::Throw(path, errno);
    return count;
}

void FileStream::Write(std::span<const uint8_t> bytes)
{
    TurnTo(FileAccess::Write);
    FileFailures::ThrowIfDiskIsFull(path);
    if (!bytes.empty() && std::fwrite(bytes.data(), 1, bytes.size(), file) != bytes.size())
        FileFailures::Throw(path, errno);
}

void FileStream::Flush()
{
    if (direction == FileAccess::Write && std::fflush(file) != 0)
        FileFailures::Throw(path, errno);
}

void FileStream::TurnTo(FileAccess wanted)
{
    if (access != wanted && access != FileAccess::ReadWrite)
        FileFailures::Throw(path, EACCES);
    // C streams need a seek between writing and reading; going to the same place is enough.
    if (direction != wanted)
        Seek(Position());
    direction = wanted;
}

} // namespace Engine
