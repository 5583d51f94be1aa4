#include "runtime/tools/KorvaneEncoding.h"

#include "engine/text/Hashes.h"

std::vector<uint8_t> KorvaneSha1CryptoServiceProvider::ComputeHash(std::span<const uint8_t> bytes) const
{
    Engine::Hasher sha1(Engine::HashKind::Sha1);
    sha1.Add(bytes);
    return sha1.Finish();
}
