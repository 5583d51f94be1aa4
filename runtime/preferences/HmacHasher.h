#pragma once

#include <string>
#include <string_view>

namespace KorvaneModules::KorvanePrefs {

/// Signs stored texts, to the letter as all earlier versions of the game did.
class HmacHasher {
public:
    /// The texts are turned into bytes in pieces of this many UTF-16 units.
    static constexpr size_t BUFFER_SIZE = 4096;

    /// 64 lower-case hexadecimal digits over `value` followed by `salt`.
    static std::string CreateHash(std::string_view value, std::string_view salt, std::string_view secret);
};

} // namespace KorvaneModules::KorvanePrefs
