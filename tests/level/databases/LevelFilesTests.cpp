#include "level/databases/LevelFiles.h"

#include "engine/storage/Files.h"
#include "level/databases/QuarlowLevel.h"

#include <gtest/gtest.h>

using KorvaneModules::Quarlow::LevelFiles;

TEST(LevelFiles, UnsoundFilesGiveOneReason)
{
    const std::string sound = R"({"sd":{"goals":{"_type_":"goals"},"meta":{"_type_":"meta"},"los":{"_type_":"los"},)"
                              R"("time":{"_type_":"time"},"map":{"_type_":"map","w":5}},"s":-1})";
    const std::string path = testing::TempDir() + "level.json";
    Engine::Files::WriteText(path, sound);
    EXPECT_EQ(LevelFiles::Read(path)->Name(), "level");

    std::string wide = sound;
    wide.replace(wide.find("\"w\":5"), 5, "\"w\":2000000000");
    const struct {
        std::string text;
        std::string reason;
    } cases[] = {
        {sound.substr(0, sound.size() / 2), "can't be read"},
        {wide, "a side of 2000000000 cells"},
        {"{}", "missing"},
        {sound + std::string(9 << 20, ' '), "too many"},
        {R"({"sd":{"time":{"_type_":"time","t":true}}})", "sd.time.t: The value is no 32-bit number"},
    };
    for (const auto& [text, reason] : cases) {
        Engine::Files::WriteText(path, text);
        try {
            LevelFiles::Read(path);
            ADD_FAILURE() << reason;
        } catch (const std::runtime_error& error) {
            const std::string message = error.what();
            EXPECT_EQ(message.find(path), 0u) << message;
            EXPECT_NE(message.find(reason), std::string::npos) << message;
        }
    }
}
