/*
 * Hashes an id in two stages: `Parse` brings it to one text form, then eight overlapping words of
 * that text are multiplied, rotated and folded by `Mix` into 64 bits. All sums and products wrap
 * modulo 2^64. Any changed constant, offset or rotation would change the numbers already given out
 * for ids.
 */
#include "foundation/hashing/FarmHash.h"

#include "engine/text/Guid.h"

#include <bit>
#include <stdexcept>
#include <string_view>

namespace KorvaneModules::Farmhash {

namespace {

constexpr size_t GuidLength = 36;

/// Eight bytes, the first one lowest.
uint64_t Word(std::string_view text, size_t offset)
{
    uint64_t word = 0;
    // Goes from the last byte to the first, so the result doesn't depend on the machine's byte
    // order: bytes 1, 2 and six zeros give 0x0201. The cast keeps a negative `char` from setting
    // the higher bits.
    for (size_t i = 8; i-- > 0;)
        word = word << 8 | static_cast<uint8_t>(text[offset + i]);
    return word;
}

uint64_t Mix(uint64_t u, uint64_t v, uint64_t factor)
{
    uint64_t a = (u ^ v) * factor;
    a ^= a >> 47;
    uint64_t b = (v ^ a) * factor;
    b ^= b >> 47;
    return b * factor;
}

} // namespace

uint64_t FarmHash::Fingerprint64(const std::string& id)
{
    const std::optional<std::string> parsed = Engine::Guid::Parse(id);
    if (!parsed)
        throw std::invalid_argument("This is no id: \"" + id + "\"");
    const std::string& guid = *parsed;

    // The algorithm for 33 to 64 bytes.
    constexpr uint64_t k2 = 0x9ae16a3b2f90404full;
    constexpr uint64_t factor = k2 + 2 * GuidLength;
    const uint64_t a = Word(guid, 0) * k2;
    const uint64_t b = Word(guid, 8);
    // Counted from the end: bytes 28 to 35, which overlap the word at 24.
    const uint64_t c = Word(guid, GuidLength - 8) * factor;
    const uint64_t d = Word(guid, GuidLength - 16) * k2;
    const uint64_t y = std::rotr(a + b, 43) + std::rotr(c, 30) + d;
    const uint64_t z = Mix(y, a + std::rotr(b + k2, 18) + c, factor);
    const uint64_t e = Word(guid, 16) * factor;
    const uint64_t f = Word(guid, 24);
    const uint64_t g = (y + Word(guid, GuidLength - 32)) * factor;
    const uint64_t h = (z + Word(guid, GuidLength - 24)) * factor;
    return Mix(std::rotr(e + f, 43) + std::rotr(g, 30) + h, e + std::rotr(f + a, 18) + g, factor);
}

} // namespace KorvaneModules::Farmhash
