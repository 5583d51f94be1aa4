/*
 * Ships a single level as text and loads it by its name, expecting a sound one to load and each
 * unsound one to fail with a message that begins with that name.
 */
#include "level/databases/LevelFiles.h"

#include "engine/testing/TestHost.h"
#include "engine/text/Text.h"
#include "level/databases/QuarlowLevel.h"
#include "tests/support/WrittenLevels.h"

#include <gmock/gmock.h>

using KorvaneModules::Quarlow::LevelFiles;

TEST(LevelFiles, UnsoundLevelsGiveOneReason)
{
    const Engine::TestHost host;
    const std::string sound = TinyLevel(30);
    ShipLevels({sound});
    EXPECT_EQ(LevelFiles::Load("01")->Name(), "01");

    // The 9 << 20 blanks are 9 MiB that change nothing in the JSON, so that case fails by size
    // alone. The width case needs TinyLevel to write a "w" of 12.
    const struct {
        std::string text;
        std::string reason;
    } cases[] = {
        {sound.substr(0, sound.size() / 2), "can't be read"},
        {Engine::Text::Replace(sound, "\"w\":12", "\"w\":2000000000"), "a side of 2000000000 cells"},
        {"{}", "missing"},
        {sound + std::string(9 << 20, ' '), "too many"},
        {R"({"sd":{"time":{"_type_":"time","t":true}}})", "sd.time.t: The value is no 32-bit number"},
    };
    for (const auto& [text, reason] : cases) {
        ShipLevels({text});
        EXPECT_THAT([] { LevelFiles::Load("01"); },
            testing::ThrowsMessage<std::runtime_error>(
                testing::AllOf(testing::StartsWith("01: "), testing::HasSubstr(reason))));
    }
}
