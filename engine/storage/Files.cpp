/*
 * Reads, writes, lists and moves files through POSIX calls and `std::filesystem`, and turns error
 * numbers into the exceptions of `Files`. Whole-file writes go to a file beside the target, which
 * is flushed and then renamed over it; a process killed before the rename leaves that extra file,
 * which `DeleteHalfWritten` finds by its mark. Reads go through `FileReader`, which uses
 * `OpenFile` until its descriptor has been checked. What threads share here is atomic: the
 * simulated full disk and the counter for names.
 */
#include "engine/storage/Files.h"

#include "engine/core/Clock.h"
#include "engine/storage/internal/FileFailures.h"

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fnmatch.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

namespace Engine {

namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
constexpr const char* HalfWrittenMark = ".new-";
constexpr mode_t OwnerOnlyFile = 0600;
constexpr mode_t OwnerOnlyFolder = 0700;

std::atomic<bool> isDiskFull = false;

/// Closes the file when an error leaves the function.
class OpenFile {
public:
    OpenFile(const std::string& path, int flags)
        : OpenFile(path, path, flags, 0666)
    {
    }
    /// A file that stands in for the one at `path`, which errors name.
    OpenFile(const std::string& path, const std::string& opened, int flags, mode_t mode)
        : path(path)
        , file(open(opened.c_str(), flags | O_CLOEXEC, mode))
    {
        if (file < 0)
            FileFailures::Throw(path, errno);
    }
    OpenFile(const OpenFile&) = delete;
    ~OpenFile()
    {
        if (file >= 0)
            close(file);
    }

    // `write` may take less than it was given: if it takes 6 of 10 bytes, the loop offers the
    // other 4. An interruption by a signal only means another try.
    void Write(const void* data, size_t size)
    {
        FileFailures::ThrowIfDiskIsFull(path);
        const char* bytes = static_cast<const char*>(data);
        while (size > 0) {
            const ssize_t written = write(file, bytes, size);
            if (written < 0 && errno == EINTR)
                continue;
            if (written < 0)
                FileFailures::Throw(path, errno);
            bytes += written;
            size -= static_cast<size_t>(written);
        }
    }
    void Flush()
    {
        if (fsync(file) != 0 && errno != EINVAL)
            FileFailures::Throw(path, errno);
    }
    // `fchmod` ignores the umask, which narrows the mode given to `open`.
    void SetMode(mode_t mode) { fchmod(file, mode); }
    struct stat Status() const
    {
        struct stat status{};
        if (fstat(file, &status) != 0)
            FileFailures::Throw(path, errno);
        return status;
    }
    int Release() { return std::exchange(file, -1); }

private:
    // A reference: the string has to outlive the object.
    const std::string& path;
    int file;
};

bool GetStatus(const std::string& path, struct stat& status)
{
    return stat(path.c_str(), &status) == 0;
}

// A full buffer grows by 4096 so that the next read can find the end. A file of 10 bytes fills 10,
// grows to 4106, reads 0 and shrinks back to 10.
template <class Contents> Contents ReadWhole(const std::string& path)
{
    FileReader reader(path);
    Contents contents;
    contents.resize(static_cast<size_t>(reader.Length()));
    size_t size = 0;
    // The length is a hint only: some files of the system say 0.
    while (true) {
        if (size == contents.size())
            contents.resize(size + 4096);
        const size_t read = reader.Read({reinterpret_cast<uint8_t*>(contents.data()) + size, contents.size() - size});
        if (read == 0)
            break;
        size += read;
    }
    contents.resize(size);
    return contents;
}

// The order matters: the contents are flushed before the rename, or a crash could leave the new
// name on an incomplete file. The extra file lies in the same folder because a rename can't cross
// disks.
void WriteWhole(const std::string& path, const void* data, size_t size, Files::Readers readers)
{
    static std::atomic<unsigned> lastNumber = 0;
    // Process and counter give each writer a file of its own, so two writers of one path don't mix
    // their bytes and the last rename wins.
    const std::string aside = path + HalfWrittenMark + std::to_string(getpid()) + "-" + std::to_string(++lastNumber);
    try {
        OpenFile file(
            path, aside, O_WRONLY | O_CREAT | O_TRUNC, readers == Files::Readers::OwnerOnly ? OwnerOnlyFile : 0666);
        struct stat old{};
        // An owner-only write skips this, so it also narrows a file that others could read before.
        if (readers == Files::Readers::AsUsual && GetStatus(path, old))
            file.SetMode(old.st_mode & 0777);
        file.Write(data, size);
        file.Flush();
    } catch (...) {
        unlink(aside.c_str());
        throw;
    }
    if (rename(aside.c_str(), path.c_str()) != 0) {
        const int reason = errno;
        unlink(aside.c_str());
        FileFailures::Throw(path, reason);
    }
    // The new name is safe only once its folder is.
    const std::string parent = Paths::Parent(path);
    const int folder = open(parent.empty() ? "." : parent.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder >= 0) {
        fsync(folder);
        close(folder);
    }
}

// Matches the name of an entry, not its path, so in a recursive listing "*.txt" finds "sub/a.txt".
// An error midway throws instead of giving part of the list.
template <class Iterator>
std::vector<std::string> ListEntries(const std::string& folder, std::string_view pattern, bool wantsFolders)
{
    std::vector<std::string> found;
    std::string wanted;
    for (const char c : pattern) {
        if (c == '[' || c == '\\') // Only "*" and "?" are special.
            wanted += '\\';
        wanted += c;
    }
    std::error_code error;
    for (Iterator at(folder, error), end; !error && at != end; at.increment(error)) {
        std::error_code ignored; // An entry may go while it is looked at.
        if (at->is_directory(ignored) == wantsFolders && fnmatch(wanted.c_str(), at->path().filename().c_str(), 0) == 0)
            found.push_back(at->path().string());
    }
    // `ENOENT` would give `FileNotFound` when the parent exists; `ENOTDIR` gives `FolderNotFound`
    // either way.
    if (error)
        FileFailures::Throw(folder, error == std::errc::no_such_file_or_directory ? ENOTDIR : error.value());
    std::sort(found.begin(), found.end());
    return found;
}

// A tick is 100 ns, and the rest is cut off: 250 ns count as 2.
int64_t ToTicks(int64_t unixSeconds, int64_t nanoseconds)
{
    return Clock::UnixEpochTicks + unixSeconds * Clock::TicksPerSecond + nanoseconds / 100;
}

} // namespace

// `ENOENT` has two meanings: for "a/b.txt" it becomes `FolderNotFound` when "a" is missing, else
// `FileNotFound`. The reason is a parameter because `FolderExists` may change `errno` on the way.
void FileFailures::Throw(const std::string& path, int reason)
{
    const std::string message = path + ": " + std::strerror(reason);
    switch (reason) {
    case ENOENT: {
        const std::string parent = Paths::Parent(path);
        if (!parent.empty() && !Files::FolderExists(parent))
            throw FolderNotFound(message);
        throw FileNotFound(message);
    }
    case ENOTDIR:
        throw FolderNotFound(message);
    case EACCES:
    case EPERM:
    case EROFS:
    case EISDIR:
        throw FileAccessDenied(message);
    default:
        throw FileError(message);
    }
}

void FileFailures::ThrowIfDiskIsFull(const std::string& path)
{
    if (isDiskFull)
        Throw(path, ENOSPC);
}

// Follows links, so one that leads nowhere doesn't exist. Any failure of `stat`, such as missing
// rights on a parent, gives false too.
bool Files::Exists(const std::string& path)
{
    struct stat status{};
    return GetStatus(path, status) && !S_ISDIR(status.st_mode);
}

bool Files::FolderExists(const std::string& path)
{
    struct stat status{};
    return GetStatus(path, status) && S_ISDIR(status.st_mode);
}

int64_t Files::Length(const std::string& path)
{
    struct stat status{};
    if (!GetStatus(path, status))
        FileFailures::Throw(path, errno);
    if (S_ISDIR(status.st_mode))
        FileFailures::Throw(path, EISDIR);
    return status.st_size;
}

std::string Files::ReadText(const std::string& path)
{
    auto text = ReadWhole<std::string>(path);
    if (text.starts_with(ByteOrderMark))
        text.erase(0, ByteOrderMark.size());
    return text;
}

std::vector<uint8_t> Files::ReadBytes(const std::string& path)
{
    return ReadWhole<std::vector<uint8_t>>(path);
}

void Files::WriteText(const std::string& path, std::string_view text, Readers readers)
{
    WriteWhole(path, text.data(), text.size(), readers);
}

void Files::WriteBytes(const std::string& path, std::span<const uint8_t> bytes, Readers readers)
{
    WriteWhole(path, bytes.data(), bytes.size(), readers);
}

// `O_APPEND` puts each `write` at the end the file has at that moment. Unlike a whole-file write,
// this changes the file in place and doesn't wait for the disk.
void Files::AppendText(const std::string& path, std::string_view text)
{
    OpenFile(path, O_WRONLY | O_CREAT | O_APPEND).Write(text.data(), text.size());
}

void Files::CreateEmpty(const std::string& path)
{
    OpenFile(path, O_WRONLY | O_CREAT | O_TRUNC);
}

void Files::Delete(const std::string& path)
{
    if (FolderExists(path))
        FileFailures::Throw(path, EISDIR);
    if (unlink(path.c_str()) != 0 && errno != ENOENT)
        FileFailures::Throw(path, errno);
}

// `rename` would silently replace a file at `to`, hence the checks. It can't cross disks, so there
// the file is copied, and the original goes only after the copy has succeeded.
void Files::Move(const std::string& from, const std::string& to)
{
    if (!Exists(from))
        FileFailures::Throw(from, FolderExists(from) ? EISDIR : ENOENT);
    if (Exists(to) || FolderExists(to))
        FileFailures::Throw(to, EEXIST);
    std::error_code error;
    std::filesystem::rename(from, to, error);
    if (error == std::errc::cross_device_link) {
        std::filesystem::copy_file(from, to, error);
        if (!error)
            Delete(from);
    }
    if (error)
        FileFailures::Throw(to, error.value());
}

// "*.json" becomes "*.json.new-*". A write still under way would lose its file and fail at the
// rename, so nobody may be writing such files meanwhile.
void Files::DeleteHalfWritten(const std::string& folder, const std::string& pattern)
{
    for (const std::string& leftOver : List(folder, pattern + HalfWrittenMark + "*"))
        Delete(leftOver);
}

// Makes the parents first: "a/b/c" leads back to the nearest folder that exists, or to the empty
// parent of "a". Each folder made on the way gets the same rights.
void Files::CreateFolder(const std::string& path, Readers readers)
{
    if (path.empty() || FolderExists(path))
        return;
    CreateFolder(Paths::Parent(path), readers);
    if (mkdir(path.c_str(), readers == Readers::OwnerOnly ? OwnerOnlyFolder : 0777) == 0)
        return;
    // Kept because `FolderExists` may overwrite `errno`.
    const int reason = errno;
    if (!FolderExists(path)) // Another thread may have made it meanwhile.
        FileFailures::Throw(path, reason);
}

// `remove_all` also removes a plain file at `path`, and a link without what it leads to.
void Files::DeleteFolder(const std::string& path)
{
    std::error_code error;
    std::filesystem::remove_all(path, error);
    if (error)
        FileFailures::Throw(path, error.value());
}

std::vector<std::string> Files::List(const std::string& folder, std::string_view pattern, Depth depth)
{
    return depth == Depth::Top ? ListEntries<std::filesystem::directory_iterator>(folder, pattern, false)
                               : ListEntries<std::filesystem::recursive_directory_iterator>(folder, pattern, false);
}

std::vector<std::string> Files::ListFolders(const std::string& folder, std::string_view pattern)
{
    return ListEntries<std::filesystem::directory_iterator>(folder, pattern, true);
}

int64_t Files::LastWriteTicks(const std::string& path)
{
    struct stat status{};
    if (!GetStatus(path, status))
        FileFailures::Throw(path, errno);
    return ToTicks(status.st_mtim.tv_sec, status.st_mtim.tv_nsec);
}

// The mask tells whether the file system filled in the creation time.
int64_t Files::CreationTicks(const std::string& path)
{
    struct statx status{};
    if (statx(AT_FDCWD, path.c_str(), 0, STATX_BTIME, &status) != 0)
        FileFailures::Throw(path, errno);
    return (status.stx_mask & STATX_BTIME) != 0 ? ToTicks(status.stx_btime.tv_sec, status.stx_btime.tv_nsec)
                                                : LastWriteTicks(path);
}

void Files::SimulateFullDisk(bool isFull)
{
    isDiskFull = isFull;
}

FileReader::FileReader(const std::string& path)
    : path(path)
{
    // A folder opens for reading without an error, so its status has to be asked. When a
    // constructor throws, the destructor of its class doesn't run; `OpenFile` closes the
    // descriptor in that case.
    OpenFile opened(path, O_RDONLY);
    if (S_ISDIR(opened.Status().st_mode))
        FileFailures::Throw(path, EISDIR);
    file = opened.Release();
}

FileReader::FileReader(FileReader&& other) noexcept
    : path(std::move(other.path))
    , file(std::exchange(other.file, -1))
{
}

// The old descriptor goes to `other`, whose destructor closes it.
FileReader& FileReader::operator=(FileReader&& other) noexcept
{
    std::swap(path, other.path);
    std::swap(file, other.file);
    return *this;
}

FileReader::~FileReader()
{
    if (file >= 0)
        close(file);
}

int64_t FileReader::Length() const
{
    struct stat status{};
    if (fstat(file, &status) != 0)
        FileFailures::Throw(path, errno);
    return status.st_size;
}

// `read` may give less than asked for before the end, so the loop goes on until the buffer is full
// or a read gives 0.
size_t FileReader::Read(std::span<uint8_t> buffer)
{
    size_t size = 0;
    while (size < buffer.size()) {
        const ssize_t got = read(file, buffer.data() + size, buffer.size() - size);
        if (got < 0 && errno == EINTR)
            continue;
        if (got < 0)
            FileFailures::Throw(path, errno);
        if (got == 0)
            break;
        size += static_cast<size_t>(got);
    }
    return size;
}

void FileReader::Seek(int64_t position)
{
    if (lseek(file, position, SEEK_SET) < 0)
        FileFailures::Throw(path, errno);
}

std::string Paths::Combine(std::string_view first, std::string_view second)
{
    if (first.empty() || second.starts_with('/'))
        return std::string(second);
    std::string path(first);
    if (!second.empty() && !path.ends_with('/'))
        path += '/';
    return path.append(second);
}

// Slashes at the end are dropped and doubled ones count once: "a//b/" gives "a". "/a" gives "/",
// while "/" and a bare "a" give an empty text, where `CreateFolder` stops.
std::string Paths::Parent(std::string_view path)
{
    while (path.size() > 1 && path.ends_with('/'))
        path.remove_suffix(1);
    size_t slash = path.rfind('/');
    if (slash == std::string_view::npos)
        return "";
    while (slash > 1 && path[slash - 1] == '/')
        --slash;
    return std::string(path.substr(0, std::max(slash, path.size() > 1 ? size_t(1) : size_t(0))));
}

std::string Paths::Name(std::string_view path)
{
    return std::string(path.substr(path.rfind('/') + 1));
}

std::string Paths::NameWithoutEnding(std::string_view path)
{
    std::string name = Name(path);
    return name.substr(0, name.rfind('.'));
}

// The last dot counts, even in front: "a.tar.gz" gives ".gz", ".profile" gives itself, and "a."
// gives nothing.
std::string Paths::Ending(std::string_view path)
{
    const std::string name = Name(path);
    const size_t dot = name.rfind('.');
    return dot == std::string::npos || dot + 1 == name.size() ? "" : name.substr(dot);
}

// Works on the text and the current folder only: links aren't followed, and the path needn't
// exist.
std::string Paths::Full(std::string_view path)
{
    return std::filesystem::absolute(path).lexically_normal().string();
}

} // namespace Engine
