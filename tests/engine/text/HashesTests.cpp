/*
 * Compares hashes, keyed hashes and Base64 with fixed expected texts, and checks the form of new
 * Guids, which are random and can't be compared with one. Hashes and Guids are expected in lower
 * case.
 */
#include "engine/text/Base64.h"
#include "engine/text/Guid.h"
#include "engine/text/Hashes.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Hashes, GiveTheKnownDigests)
{
    const std::string fox = "The quick brown fox jumps over the lazy dog";
    EXPECT_EQ(Hashes::Of(HashKind::Md5, ""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Hashes::Of(HashKind::Sha1, fox), "2fd4e1c67a2d28fced849ee1bb76e7391b93eb12");
    EXPECT_EQ(
        Hashes::Hmac(HashKind::Sha256, "key", fox), "f7bc83f430538424b13298e6aa6fb143ef4d59a14946175997479dbc2d1a3cd8");
    EXPECT_EQ(Hashes::Hmac(HashKind::Sha1, "key", fox), "de7c9b85b8b78aa6bc8a7a36f70a90701c9db4d9");
    EXPECT_EQ(
        Hashes::Hmac(HashKind::Sha256, "", ""), "b613679a0814d9ec772f95d778c35fc5ff1697c493715653c6c712144292c5ad");

    // Giving a key makes this a keyed hash. Where the text is cut must not matter, so 10
    // characters and then the rest give the same digest as one call.
    Hasher pieces(HashKind::Sha256, "key");
    pieces.Add(fox.substr(0, 10));
    pieces.Add(fox.substr(10));
    EXPECT_EQ(Hashes::ToHex(pieces.Finish()), Hashes::Hmac(HashKind::Sha256, "key", fox));
}

TEST(Base64, GoesBothWaysAndRefusesOtherText)
{
    // The lengths cover each remainder of three bytes: one byte left over needs "==", two need "="
    // and none needs no padding.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob\xFF", "Zm9vYv8="}};
    for (const auto& [plain, encoded] : cases) {
        EXPECT_EQ(Base64::Encode(plain), encoded);
        const std::vector<uint8_t> bytes = Base64::Decode(encoded).value();
        EXPECT_EQ(std::string(bytes.begin(), bytes.end()), plain);
    }
    // Padding must be complete, not too long and at the very end, so "Zg", "Zg===" and "Zg==Zg=="
    // are all refused.
    for (const char* broken : {"Z", "Zg", "Zg=", "Zg===", "Zg==Zg==", "Zm9*", "="})
        EXPECT_FALSE(Base64::Decode(broken)) << broken;
}

TEST(Guid, IsNewEachTimeAndHasThirtySixLowerCaseCharacters)
{
    const std::string id = Guid::New();
    ASSERT_EQ(id.size(), 36u);
    EXPECT_EQ(id.find_first_not_of("0123456789abcdef-"), std::string::npos);
    // The dashes split the text into 8, 4, 4, 4 and 12 digits. The 4 at index 14 is the version
    // for random Guids.
    EXPECT_EQ(id[8] == '-' && id[13] == '-' && id[18] == '-' && id[23] == '-' && id[14] == '4', true);
    EXPECT_NE(id, Guid::New());
}
