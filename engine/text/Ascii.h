#pragma once

namespace Engine {

/// For addresses and the like, which know no other letters, whatever the locale.
constexpr bool IsAsciiLetterOrDigit(char character)
{
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z')
        || (character >= '0' && character <= '9');
}

} // namespace Engine
