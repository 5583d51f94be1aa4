#include "engine/text/Guid.h"

#include "engine/text/Hashes.h"

#include <array>
#include <openssl/rand.h>
#include <stdexcept>

namespace Engine {

std::string Guid::New()
{
    std::array<uint8_t, 16> bytes;
    if (RAND_bytes(bytes.data(), static_cast<int>(bytes.size())) != 1)
        throw std::runtime_error("The system has no random numbers");
    bytes[6] = (bytes[6] & 0x0F) | 0x40; // version 4: random
    bytes[8] = (bytes[8] & 0x3F) | 0x80; // the common layout
    std::string text = Hashes::ToHex(bytes);
    for (const size_t place : {8, 13, 18, 23})
        text.insert(place, 1, '-');
    return text;
}

} // namespace Engine
