/*
 * Feeds the value and then the salt, by way of one chunking helper, into a single SHA-256 hasher
 * keyed with the secret, and writes the result as hexadecimal digits.
 */
#include "runtime/preferences/HmacHasher.h"

#include "engine/text/Hashes.h"
#include "engine/text/Text.h"

#include <algorithm>

namespace KorvaneModules::KorvanePrefs {

namespace {

void ProcessStringInChunks(std::string_view text, Engine::Hasher& hmac)
{
    // Nothing in ASCII can be cut in two, so the pieces make no difference.
    if (std::all_of(text.begin(), text.end(), [](char c) { return static_cast<unsigned char>(c) < 0x80; })) {
        hmac.Add(text);
        return;
    }
    const std::u16string units = Engine::Text::ToUtf16(text);
    // The cuts are part of the signature: a character of two UTF-16 units that lies across unit
    // 4096 is converted as two halves, which need not give the bytes of the whole. Another
    // BUFFER_SIZE could therefore make stored signatures of such texts fail.
    for (size_t at = 0; at < units.size(); at += HmacHasher::BUFFER_SIZE)
        hmac.Add(Engine::Text::FromUtf16(std::u16string_view(units).substr(at, HmacHasher::BUFFER_SIZE)));
}

} // namespace

std::string HmacHasher::CreateHash(std::string_view value, std::string_view salt, std::string_view secret)
{
    Engine::Hasher hmac(Engine::HashKind::Sha256, secret);
    ProcessStringInChunks(value, hmac);
    ProcessStringInChunks(salt, hmac);
    return Engine::Hashes::ToHex(hmac.Finish());
}

} // namespace KorvaneModules::KorvanePrefs
