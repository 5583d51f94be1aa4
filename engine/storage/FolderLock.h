#pragma once

#include <string>

namespace Engine {

/// Claims a folder for one owner at a time, among all processes. The claim ends with the object, or with its process
/// however that ends, and leaves no file behind.
class FolderLock {
public:
    explicit FolderLock(const std::string& folder);
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;
    ~FolderLock();

    /// False also where the disk knows no locks, or the folder can't be opened.
    bool IsHeldByAnother() const { return isHeldByAnother; }

private:
    const int file;
    const bool isHeldByAnother;
};

} // namespace Engine
