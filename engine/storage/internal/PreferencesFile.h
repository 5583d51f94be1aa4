#pragma once

#include "engine/core/Mutex.h"
#include "engine/core/OrderedMap.h"

#include <atomic>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

using PreferenceValue = std::variant<int32_t, float, std::string>;
using PreferenceValues = OrderedMap<std::string, PreferenceValue>;

/// The file behind the preferences. Writes come from the main thread and from workers; an older state never replaces a
/// newer one.
class PreferencesFile {
public:
    explicit PreferencesFile(std::string path);

    /// Empty when there is no file, or a damaged one, which is set aside and logged.
    PreferenceValues Read();
    /// From any thread. False when it failed, which is logged once until a write succeeds again.
    bool Write(const PreferenceValues& values, uint64_t revision);
    /// The newest revision that is safe on the disk.
    uint64_t SafeRevision() const { return safeRevision; }
    /// Writes nothing from now on.
    void Close() { isClosed = true; }

    /// A first line that names the format, one line for each value, and a last line with their number, so that half a
    /// file is noticed.
    static std::string ToText(const PreferenceValues& values);
    /// None when the text is damaged.
    static std::optional<PreferenceValues> FromText(std::string_view text);

private:
    const std::string path;
    Mutex mutex;
    std::atomic<uint64_t> safeRevision = 0;
    std::atomic<bool> isClosed = false;
    bool lastWriteFailed QUARLOW_GUARDED_BY(mutex) = false;
};

} // namespace Engine
