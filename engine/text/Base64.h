#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Bytes as text of "A-Z a-z 0-9 + /", filled up with "=" to groups of four.
class Base64 {
public:
    static std::string Encode(std::span<const uint8_t> bytes);
    static std::string Encode(std::string_view text);
    /// None when the text isn't Base64. White space counts for nothing.
    static std::optional<std::vector<uint8_t>> Decode(std::string_view text);
};

} // namespace Engine
