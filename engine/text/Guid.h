#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Ids that no two devices share, as text of 36 characters, "3f2b8c1e-5a4d-4e6f-9b7a-0c1d2e3f4a5b".
class Guid {
public:
    /// Random from the operating system, not from the game's generators: a seeded level never repeats one.
    static std::string New();
    /// The id as `New` writes it, from any of its usual forms: in capitals, without hyphens, in brackets, as numbers
    /// with "0x". None for a text that is no id.
    static std::optional<std::string> Parse(std::string_view text);
};

} // namespace Engine
