/*
 * Keeps named secrets in one encrypted file in the persistent folder, with the key in a second
 * file there. Nothing stays in memory between calls: each reads and decrypts the whole map, and a
 * change encrypts and writes all of it again. A missing file, a wrong key or damaged contents
 * count as no secrets. A file error while writing makes Store and Delete give false, whereas a
 * failure of the cryptography library is thrown.
 */
#include "engine/storage/Credentials.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <algorithm>
#include <cstdint>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <span>
#include <vector>

// The file holds a nonce, a tag and the secrets as a CBOR map, encrypted with AES-256-GCM.

namespace Engine {

namespace {

using SecretBytes = std::vector<uint8_t>;
using SecretsByName = std::map<std::string, SecretBytes, std::less<>>;
using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

// Bytes.
constexpr int KeyLength = 32;
constexpr int NonceLength = 12;
constexpr int TagLength = 16;
// Bytes 0 to 11 are the nonce, 12 to 27 the tag, and the encrypted text starts at 28; so 100 bytes
// of plain text make a file of 128.
constexpr int HeadLength = NonceLength + TagLength;
constexpr int64_t LargestCredentialsFile = 1 << 20;

std::string PathInHome(std::string_view fileName)
{
    return Paths::Combine(Folders::Persistent(), fileName);
}

void CheckCipher(int outcome)
{
    // Success is exactly 1; failures may be 0 or negative, so a test for zero wouldn't do.
    if (outcome != 1)
        throw std::runtime_error("The cryptography library can't encrypt");
}

SecretBytes RandomBytes(int count)
{
    SecretBytes bytes(count);
    CheckCipher(RAND_bytes(bytes.data(), count));
    return bytes;
}

SecretBytes Seal(const SecretBytes& plain, const SecretBytes& key)
{
    // Each write needs a new nonce, since GCM loses its protection when one is used twice with the
    // same key. The resize below leaves it in place at the front.
    SecretBytes sealed = RandomBytes(NonceLength);
    sealed.resize(HeadLength + plain.size());
    const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    uint8_t* const body = sealed.data() + HeadLength;
    int length = 0;
    CheckCipher(EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, key.data(), sealed.data()));
    CheckCipher(EVP_EncryptUpdate(cipher.get(), body, &length, plain.data(), static_cast<int>(plain.size())));
    // In GCM this adds no bytes, but the tag can be fetched only afterwards.
    CheckCipher(EVP_EncryptFinal_ex(cipher.get(), body + length, &length));
    CheckCipher(EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, TagLength, sealed.data() + NonceLength));
    return sealed;
}

/// None when it was sealed with another key, or changed since.
std::optional<SecretBytes> Unseal(SecretBytes sealed, const SecretBytes& key)
{
    // The cipher reads 32 bytes of key whatever the vector holds, so a missing or short key has to
    // stop here.
    if (sealed.size() <= HeadLength || key.size() != KeyLength)
        return std::nullopt;
    SecretBytes plain(sealed.size() - HeadLength);
    const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    const uint8_t* const body = sealed.data() + HeadLength;
    int length = 0;
    CheckCipher(EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, key.data(), sealed.data()));
    CheckCipher(EVP_DecryptUpdate(cipher.get(), plain.data(), &length, body, static_cast<int>(plain.size())));
    CheckCipher(EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, TagLength, sealed.data() + NonceLength));
    // The tag is checked only in this call. Until then `plain` holds unverified bytes, which must
    // not be used.
    if (EVP_DecryptFinal_ex(cipher.get(), plain.data() + length, &length) != 1)
        return std::nullopt;
    return plain;
}

/// Empty when the file is missing, or too large to be ours.
SecretBytes ReadSmallFile(std::string_view fileName)
{
    const std::string path = PathInHome(fileName);
    return Files::Exists(path) && Files::Length(path) <= LargestCredentialsFile ? Files::ReadBytes(path)
                                                                                : SecretBytes();
}

SecretsByName ReadSecrets()
try {
    const std::optional<SecretBytes> plain =
        Unseal(ReadSmallFile(Credentials::FileName), ReadSmallFile(Credentials::KeyFileName));
    return plain ? nlohmann::json::from_cbor(*plain).get<SecretsByName>() : SecretsByName();
} catch (const FileError& error) {
    Log::Warning("The credentials can't be read: {}", error.what());
    return {};
} catch (const nlohmann::json::exception&) { // Its message may quote a secret.
    Log::Warning("The credentials can't be read: another version has written them");
    return {};
}

bool WriteSecrets(const SecretsByName& secrets)
try {
    // Without secrets there is no file to keep; the key file stays, and the next Store uses it
    // again.
    if (secrets.empty()) {
        Files::Delete(PathInHome(Credentials::FileName));
        return true;
    }
    SecretBytes key = ReadSmallFile(Credentials::KeyFileName);
    // Unseal refuses a key of another length too, so replacing it loses nothing that could still
    // be read. The new key is written before the secrets, so that none are saved under a key that
    // was not.
    if (key.size() != KeyLength) {
        key = RandomBytes(KeyLength);
        Files::WriteBytes(PathInHome(Credentials::KeyFileName), key, Files::Readers::OwnerOnly);
    }
    Files::WriteBytes(PathInHome(Credentials::FileName), Seal(nlohmann::json::to_cbor(nlohmann::json(secrets)), key),
        Files::Readers::OwnerOnly);
    return true;
} catch (const FileError& error) {
    Log::Warning("The credentials can't be written: {}", error.what());
    return false;
}

} // namespace

bool Credentials::Store(std::string_view name, std::string_view secret)
{
    SecretsByName secrets = ReadSecrets();
    secrets[std::string(name)] = SecretBytes(secret.begin(), secret.end());
    return WriteSecrets(secrets);
}

std::optional<std::string> Credentials::Read(std::string_view name)
{
    const SecretsByName secrets = ReadSecrets();
    // The map's std::less<> lets find take the string_view without making a string.
    const auto found = secrets.find(name);
    if (found == secrets.end())
        return std::nullopt;
    return std::string(found->second.begin(), found->second.end());
}

bool Credentials::Delete(std::string_view name)
{
    SecretsByName secrets = ReadSecrets();
    // An unknown name counts as deleted, and nothing is written. When the last secret goes,
    // WriteSecrets removes the file.
    return secrets.erase(std::string(name)) == 0 || WriteSecrets(secrets);
}

} // namespace Engine
