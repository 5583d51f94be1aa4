#pragma once

#include <cstdint>
#include <string>

namespace KorvaneModules::Farmhash {

/// Turns ids into numbers that are the same on every device and in every run; analytics sends them.
class FarmHash {
public:
    /// FarmHash's `Fingerprint64` of the id's lower-case text of 36 characters. Throws when it is no such text.
    static uint64_t Fingerprint64(std::string guid);
};

} // namespace KorvaneModules::Farmhash
