/*
 * Makes random ids and brings the usual ways of writing one to a single form. New and Parse both
 * end in WithHyphens, which expects 32 digits, so ids from either can be compared as plain text.
 */
#include "engine/text/Guid.h"

#include "engine/text/Hashes.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <array>
#include <openssl/rand.h>
#include <stdexcept>

namespace Engine {

namespace {

/// "h" is a hexadecimal digit.
constexpr std::string_view Forms[] = {
    "hhhhhhhh-hhhh-hhhh-hhhh-hhhhhhhhhhhh",
    "hhhhhhhhhhhhhhhhhhhhhhhhhhhhhhhh",
    "{hhhhhhhh-hhhh-hhhh-hhhh-hhhhhhhhhhhh}",
    "(hhhhhhhh-hhhh-hhhh-hhhh-hhhhhhhhhhhh)",
    "{0xhhhhhhhh,0xhhhh,0xhhhh,{0xhh,0xhh,0xhh,0xhh,0xhh,0xhh,0xhh,0xhh}}",
};

std::string WithHyphens(std::string digits)
{
    // The places must rise, since each one counts the hyphens put in before it: the second stands
    // after 12 digits and one hyphen, at 13.
    for (const size_t place : {8, 13, 18, 23})
        digits.insert(place, 1, '-');
    return digits;
}

} // namespace

std::string Guid::New()
{
    std::array<uint8_t, 16> bytes;
    if (RAND_bytes(bytes.data(), static_cast<int>(bytes.size())) != 1)
        throw std::runtime_error("The system has no random numbers");
    bytes[6] = (bytes[6] & 0x0F) | 0x40; // version 4: random
    bytes[8] = (bytes[8] & 0x3F) | 0x80; // the common layout
    return WithHyphens(Hashes::ToHex(bytes));
}

std::optional<std::string> Guid::Parse(std::string_view text)
{
    const std::string given = Text::ToLower(Text::Trim(text));
    for (const std::string_view form : Forms) {
        // Begun anew for each form, because a failed comparison leaves digits behind. In all forms
        // the digits stand in the same order, 32 of them.
        std::string digits;
        const bool fits = std::ranges::equal(given, form, [&digits](char c, char wanted) {
            if (wanted != 'h')
                return c == wanted;
            digits += c;
            return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'f');
        });
        if (fits)
            return WithHyphens(std::move(digits));
    }
    return std::nullopt;
}

} // namespace Engine
