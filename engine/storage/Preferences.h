#pragma once

#include "engine/core/Ref.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Task;

/// Small values by key, in a file that only the owner can read and that is kept twice. A value that is set is seen at
/// once; the application writes it soon after. Another kind under a key gives the default. Main thread only.
class Preferences {
public:
    /// Reads the files in the persistent folder, and mends what is damaged. Throws when one can't be opened.
    Preferences();
    ~Preferences();

    static Preferences& Current();

    static int32_t GetInt(std::string_view key, int32_t fallback = 0);
    static float GetFloat(std::string_view key, float fallback = 0.0f);
    static std::string GetText(std::string_view key, std::string_view fallback = "");
    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetText(std::string_view key, std::string value);
    static bool Has(std::string_view key);
    static void Delete(std::string_view key);
    /// In the order in which they were first set.
    static std::vector<std::string> Keys();

    /// Returns when the data is safe on the disk. False when it could not be written: that is logged, and tried again
    /// with the frames.
    static bool Save();
    /// The same for whoever can wait a few frames: done when what is set by now is safe, or could not be written.
    static Ref<Task> SaveOnWorker();
    /// For whoever is about to delete what another build may still read: keeps everything as it stands in a file
    /// "preferences.foreign-1", ... beside the others, and gives its path, which is empty when it can't be kept. Only
    /// the first call of a run does this; later ones give none.
    static std::optional<std::string> KeepForeign();
    /// Whether the last write failed, so that progress would be lost now.
    static bool HasLastWriteFailed();
    /// The same of the application that has ended.
    static bool HaveEndedUnsaved();

    /// Called by the application after the late updates: at most once a second, on a worker.
    void WriteIfDue();
    /// Forgets what was not written, as if the process had been killed.
    void Abandon();

    /// The files in the persistent folder. The first few damaged ones are kept there as "preferences.damaged-1", ...
    static constexpr std::string_view FileName = "preferences";
    static constexpr std::string_view CopyName = "preferences.copy";

private:
    struct Store;
    std::unique_ptr<Store> store;
};

} // namespace Engine
