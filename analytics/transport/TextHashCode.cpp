/*
 * Hashes a text to 32 bits and assigns hashes to groups.
 */
#include "analytics/transport/TextHashCode.h"

#include "engine/text/Text.h"

#include <array>
#include <cstdlib>

namespace KorvaneModules::Analytics {

int32_t TextHashCode(std::string_view text)
{
    // Unsigned, so that overflow wraps.
    std::array<uint32_t, 2> sums = {5381, 5381}; // of the even and of the odd places
    const std::u16string units = Engine::Text::ToUtf16(text);
    for (size_t place = 0; place < units.size() && units[place] != 0; ++place)
        sums.at(place % 2) = (sums.at(place % 2) * 33) ^ units[place];
    return static_cast<int32_t>(sums[0] + sums[1] * 1566083941u);
}

int64_t GroupOfHash(int32_t hashCode, int64_t count)
{
    // The remainder keeps the hash's sign: -7 with 3 groups gives -1, then 1. The count must not
    // be 0.
    return std::abs(int64_t{hashCode} % count);
}

} // namespace KorvaneModules::Analytics
