#include "foundation/hashing/FarmHash.h"

#include <gtest/gtest.h>
#include <stdexcept>

using KorvaneModules::Farmhash::FarmHash;

TEST(FarmHash, GivesThePublishedFingerprints)
{
    const struct {
        const char* guid;
        uint64_t fingerprint;
    } cases[] = {
        {"00000000-0000-0000-0000-000000000000", 8122829645228829421u},
        {"6f9619ff-8b86-d011-b42d-00c04fc964ff", 1901875375963972383u},
        {"6F9619FF-8B86-D011-B42D-00C04FC964FF", 1901875375963972383u},
        {"ffffffff-ffff-ffff-ffff-ffffffffffff", 6633998115619975647u},
    };
    for (const auto& test : cases)
        EXPECT_EQ(FarmHash::Fingerprint64(test.guid), test.fingerprint) << test.guid;
    EXPECT_THROW(FarmHash::Fingerprint64("{6f9619ff}"), std::invalid_argument);
}
