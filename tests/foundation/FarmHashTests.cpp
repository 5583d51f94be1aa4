/*
 * Checks the 64-bit fingerprint of GUID texts against fixed numbers and the refusal of malformed
 * ones. The fingerprint depends on the GUID and not on its spelling.
 */
#include "foundation/hashing/FarmHash.h"

#include <gtest/gtest.h>
#include <stdexcept>

using KorvaneModules::Farmhash::FarmHash;

TEST(FarmHash, GivesThePublishedFingerprints)
{
    // The six rows in the middle are one GUID with different case, hyphens, brackets and
    // surrounding blanks, so they share a number.
    const struct {
        const char* guid;
        uint64_t fingerprint;
    } cases[] = {
        {"00000000-0000-0000-0000-000000000000", 8122829645228829421u},
        {"6f9619ff-8b86-d011-b42d-00c04fc964ff", 1901875375963972383u},
        {"6F9619FF-8B86-D011-B42D-00C04FC964FF", 1901875375963972383u},
        {"6f9619ff8b86d011b42d00c04fc964ff", 1901875375963972383u},
        {"{6f9619ff-8b86-d011-b42d-00c04fc964ff}", 1901875375963972383u},
        {" (6f9619ff-8b86-d011-b42d-00c04fc964ff)\n", 1901875375963972383u},
        {"{0x6F9619FF,0x8B86,0xD011,{0xB4,0x2D,0x00,0xC0,0x4F,0xC9,0x64,0xFF}}", 1901875375963972383u},
        {"ffffffff-ffff-ffff-ffff-ffffffffffff", 6633998115619975647u},
    };
    for (const auto& test : cases)
        EXPECT_EQ(FarmHash::Fingerprint64(test.guid), test.fingerprint) << test.guid;
    // Near misses: too short, a "g" among the digits, a digit in place of a hyphen, unequal
    // brackets, and 36 characters that are no GUID.
    for (const char* none :
        {"", "{6f9619ff}", "6f9619ff-8b86-d011-b42d-00c04fc964fg", "6f9619ff-8b86-d011-b42d000c04fc964ff",
            "{6f9619ff-8b86-d011-b42d-00c04fc964ff)", "an id that has its thirty-six marks."})
        EXPECT_THROW(FarmHash::Fingerprint64(none), std::invalid_argument) << none;
}
