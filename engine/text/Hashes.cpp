/*
 * Computes plain digests and HMACs with OpenSSL. The constructor chosen decides which of the two
 * contexts in State is set, and Add and Finish go by that. A Hasher takes pieces through Add and
 * gives its digest once through Finish; Hashes runs these steps in one go and writes the result as
 * hexadecimal digits. Calls that fail in OpenSSL become exceptions through Check.
 */
#include "engine/text/Hashes.h"

#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/params.h>
#include <stdexcept>

namespace Engine {

namespace {

const char* NameOf(HashKind kind)
{
    switch (kind) {
    case HashKind::Md5:
        return "MD5";
    case HashKind::Sha1:
        return "SHA1";
    case HashKind::Sha256:
        return "SHA256";
    }
    // Reached only by a number cast to HashKind that is none of its values.
    throw std::invalid_argument("Unknown kind of hash");
}

void Check(bool succeeded)
{
    if (!succeeded)
        throw std::runtime_error("The cryptography library can't hash");
}

} // namespace

// Exactly one of the two is set in a finished Hasher. Each pointer brings its own OpenSSL release
// function, so a context is also freed when the constructor throws in Check.
struct Hasher::State {
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> plain{nullptr, EVP_MD_CTX_free};
    std::unique_ptr<EVP_MAC_CTX, decltype(&EVP_MAC_CTX_free)> keyed{nullptr, EVP_MAC_CTX_free};
};

Hasher::Hasher(HashKind kind)
    : state(std::make_unique<State>())
{
    state->plain.reset(EVP_MD_CTX_new());
    Check(state->plain && EVP_DigestInit_ex(state->plain.get(), EVP_get_digestbyname(NameOf(kind)), nullptr) == 1);
}

Hasher::Hasher(HashKind kind, std::string_view key)
    : state(std::make_unique<State>())
{
    // Fetched at the first keyed hash and then shared by all later ones; the language makes this
    // first run happen once, even with several threads.
    static EVP_MAC* const hmac = EVP_MAC_fetch(nullptr, "HMAC", nullptr);
    state->keyed.reset(EVP_MAC_CTX_new(hmac));
    // A copy of its own, because the parameter takes a pointer to characters that aren't const. It
    // must live until `EVP_MAC_init` has read it.
    std::string name = NameOf(kind);
    const OSSL_PARAM parameters[] = {
        OSSL_PARAM_construct_utf8_string(OSSL_MAC_PARAM_DIGEST, name.data(), name.size()), OSSL_PARAM_construct_end()};
    // An empty key still needs an address: none would mean "as before".
    const char* const bytes = key.empty() ? "" : key.data();
    Check(state->keyed
        && EVP_MAC_init(state->keyed.get(), reinterpret_cast<const unsigned char*>(bytes), key.size(), parameters)
            == 1);
}

// Stands here because the `unique_ptr` can only delete State where the type is complete.
Hasher::~Hasher() = default;

void Hasher::Add(std::string_view text)
{
    Add(std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()));
}

void Hasher::Add(std::span<const uint8_t> bytes)
{
    Check(state->plain ? EVP_DigestUpdate(state->plain.get(), bytes.data(), bytes.size()) == 1
                       : EVP_MAC_update(state->keyed.get(), bytes.data(), bytes.size()) == 1);
}

std::vector<uint8_t> Hasher::Finish()
{
    // Room for the largest digest, cut afterwards to the size OpenSSL reports: 16 bytes for MD5,
    // 20 for SHA-1 and 32 for SHA-256.
    std::vector<uint8_t> digest(EVP_MAX_MD_SIZE);
    if (state->plain) {
        unsigned int size = 0;
        Check(EVP_DigestFinal_ex(state->plain.get(), digest.data(), &size) == 1);
        digest.resize(size);
    } else {
        size_t size = 0;
        Check(EVP_MAC_final(state->keyed.get(), digest.data(), &size, digest.size()) == 1);
        digest.resize(size);
    }
    return digest;
}

std::string Hashes::Of(HashKind kind, std::string_view text)
{
    Hasher hasher(kind);
    hasher.Add(text);
    return ToHex(hasher.Finish());
}

std::string Hashes::Hmac(HashKind kind, std::string_view key, std::string_view text)
{
    Hasher hasher(kind, key);
    hasher.Add(text);
    return ToHex(hasher.Finish());
}

std::string Hashes::ToHex(std::span<const uint8_t> bytes)
{
    constexpr char Digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const uint8_t byte : bytes) {
        // The upper four bits come first: 0xA7 becomes "a7".
        text += Digits[byte >> 4];
        text += Digits[byte & 15];
    }
    return text;
}

} // namespace Engine
