#pragma once

#include <cstdint>
#include <string>

namespace KorvaneModules::Farmhash {

/// Turns ids into numbers that are the same on every device and in every run; analytics sends them.
class FarmHash {
public:
    /// FarmHash's `Fingerprint64` of the id's lower-case text of 36 characters, whatever form it is given in. Throws
    /// when it is no id.
    static uint64_t Fingerprint64(const std::string& id);
};

} // namespace KorvaneModules::Farmhash
