#pragma once

#include "engine/core/OrderedMap.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

using PreferenceValue = std::variant<int32_t, float, std::string>;
using PreferenceValues = OrderedMap<std::string, PreferenceValue>;

struct PreferencesState {
    PreferenceValues values;
    /// Grows with each change, from run to run: of two files the one with the higher number is newer.
    int64_t revision = 0;
};

/// What a file of preferences looks like. Fields are set apart by tabs:
///
///     preferences 2
///     int    KEY       VALUE     CHECKSUM     one line for each value, with a checksum of its own
///     end    REVISION  CHECKSUM               of all that stands before it
///
/// Earlier versions of the game wrote "preferences 1", no checksums, and the number of values at the end.
class PreferencesText {
public:
    static std::string Write(const PreferencesState& state);
    /// None unless the text is whole. One of the earlier form has the revision 0.
    static std::optional<PreferencesState> Read(std::string_view text);
    /// The values whose lines have survived in a damaged text.
    static PreferenceValues Salvage(std::string_view text);
};

} // namespace Engine
