#pragma once

#include "engine/core/Mutex.h"
#include "engine/storage/internal/PreferencesText.h"

#include <array>
#include <atomic>
#include <string>
#include <string_view>

namespace Engine {

/// The preferences on the disk: one file, kept twice, so that damage to either loses nothing. Writes come from the
/// main thread and from workers; an older state never replaces a newer one.
class PreferencesFile {
public:
    explicit PreferencesFile(std::string folder);

    /// Once, at the start. Takes the newest whole copy, or else what can be read of the damaged ones; keeps those
    /// beside, and writes both anew. Throws, with nothing touched, when a copy is there but can't be opened.
    PreferencesState ReadAndMend();
    /// From any thread; returns when both copies are safe. False when it failed, which is logged once until a write
    /// succeeds again.
    bool Write(const PreferencesState& state);
    /// Writes the text into a file of its own beside the two: "preferences.KIND-1" and so on. Only the first few of a
    /// kind are kept, and none twice. Gives the file's path, or nothing when there is none.
    std::string SetAside(const std::string& text, std::string_view kind) const;
    bool HasLastWriteFailed() const { return lastWriteFailed; }
    /// The newest revision that is safe on the disk.
    int64_t SafeRevision() const { return safeRevision; }
    /// Writes nothing from now on.
    void Close() { isClosed = true; }

private:
    void RemoveHalfWrittenFiles() const;

    const std::string folder;
    /// Written in this order, so the first is never the older.
    const std::array<std::string, 2> paths;
    mutable Mutex mutex;
    std::atomic<int64_t> safeRevision = 0;
    std::atomic<bool> isClosed = false;
    std::atomic<bool> lastWriteFailed = false;
};

} // namespace Engine
