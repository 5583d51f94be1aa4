#pragma once

#include <string>
#include <string_view>

/// Where the game asks for a text in the player's language. Works from the first instant of the process.
class L {
public:
    /// The source text itself where there is no translation; the game brings none so far.
    static std::string Get(std::string_view sourceText) { return std::string(sourceText); }
};
