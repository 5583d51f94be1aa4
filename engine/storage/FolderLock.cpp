/*
 * Locks the opened folder itself with `flock`; closing the descriptor ends the claim, so the
 * object keeps it open throughout.
 */
#include "engine/storage/FolderLock.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Engine {

FolderLock::FolderLock(const std::string& folder)
    : file(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC))
    , isHeldByAnother(file >= 0 && flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
{
}

FolderLock::~FolderLock()
{
    if (file >= 0)
        close(file);
}

} // namespace Engine
