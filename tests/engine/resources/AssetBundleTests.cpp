/*
 * Builds small bundles in memory, writes them to a temporary file and opens them again, so that
 * writer, loader and checker are tried against each other. The cases cover how names find assets,
 * what outlives the bundle, how damage shows and how pictures and sounds come back. A TestHost is
 * made first in each test, before a bundle is opened.
 */
#include "engine/resources/AssetBundle.h"

#include "engine/audio/AudioClip.h"
#include "engine/render/Texture.h"
#include "engine/resources/AssetBundleWriter.h"
#include "engine/resources/internal/BundleCheck.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>
#include <random>

namespace {

std::string SmallBundle()
{
    return Engine::AssetBundleWriter()
        .Add("Things/Box.json", R"({"kind": "template", "children": [{"template": "@Things/Lid"}]})")
        .Add("Things/Lid.json", R"({"kind": "template"})")
        .Add("../Note.txt", "Hello")
        .ToBytes();
}

Engine::Ref<Engine::AssetBundle> OpenBytes(const std::string& bytes)
{
    // The same file name serves each call, so the file is started empty before the bytes are
    // appended; otherwise a new bundle would follow the bytes of the last one.
    const std::string file = testing::TempDir() + "small.assetbundle";
    Engine::Files::CreateEmpty(file);
    Engine::Files::AppendText(file, bytes);
    return Engine::AssetBundle::LoadFromFile(file);
}

} // namespace

TEST(AssetBundle, NamesAreKeysAndAssetsOutliveIt)
{
    const Engine::TestHost host;
    const auto bundle = OpenBytes(SmallBundle());
    const auto box = bundle->Load<Engine::SceneObject>("box");
    // Letter case, folder and ending may each be left out or differ, but a wrong folder, as in
    // "Other/Box" below, finds nothing.
    for (const char* const name : {"Things/Box", "things/BOX.json", "Box.json"})
        EXPECT_EQ(bundle->Load<Engine::SceneObject>(name), box) << name;
    EXPECT_FALSE(bundle->Contains("Other/Box"));
    EXPECT_EQ(bundle->LoadText("../Note.txt"), "Hello");
    EXPECT_EQ(bundle->LoadAll<Engine::SceneObject>().size(), 2u);
    bundle->Unload();
    EXPECT_FALSE(bundle->Exists() || bundle->LoadAny("Box"));
    EXPECT_TRUE(box->FindDescendant("Lid"));
}

TEST(AssetBundle, EveryChangedByteAndEveryCutIsNoticed)
{
    const Engine::TestHost host;
    std::mt19937 random(1);
    const std::string whole = SmallBundle();
    // Even rounds cut, odd rounds change a byte: round 6 keeps 3 bytes, round 7 alters the byte at
    // index 3. The xor value runs from 1 to 255, never 0, so the byte surely differs.
    for (size_t round = 0; round < 2 * whole.size(); ++round) {
        std::string bytes = whole;
        if (round % 2 == 0)
            bytes.resize(round / 2);
        else
            bytes[round / 2] ^= static_cast<char>(1 + random() % 255);
        const auto bundle = OpenBytes(bytes);
        EXPECT_FALSE(bundle && bundle->IsIntact("Box") && bundle->IsIntact("Lid") && bundle->IsIntact("Note")) << round;
        try {
            Engine::BundleCheck check;
            // Fed byte by byte, so that finding the damage can't depend on how the data is split.
            // A thrown BundleFault counts as noticed too.
            for (const char& byte : bytes)
                check.Add({&byte, 1});
            EXPECT_FALSE(check.IsWhole()) << round;
        } catch (const Engine::BundleFault&) {
            continue;
        }
    }
}

TEST(AssetBundle, HoldsPicturesWithTheirSettingsAndSounds)
{
    const Engine::TestHost host;
    const std::vector<uint8_t> picture = Engine::Texture(3, 2).EncodePng();
    // One channel of 16 bits at 24000 Hz, for half a second.
    std::string wave(
        "RIFF\xe4\x5d\0\0WAVEfmt \x10\0\0\0\1\0\1\0\xc0\x5d\0\0\x80\xbb\0\0\2\0\x10\0data\xc0\x5d\0\0", 44);
    // 24000 bytes at 2 bytes a sample are 12000 samples, which at 24000 Hz last 0.5 seconds. The
    // header needs its explicit length of 44 because it holds zero bytes.
    wave.append(24000, '\x20');
    const auto bundle = OpenBytes(Engine::AssetBundleWriter()
            .Add("Tile.png", {picture.begin(), picture.end()})
            .Add("Tile.json", R"({"kind": "texture", "wrap": "Repeat"})")
            .Add("Hum.wav", wave)
            .ToBytes());

    const auto tiles = bundle->LoadAll<Engine::Texture>();
    // Tile.json only gives settings to Tile.png, so the two make one texture.
    ASSERT_EQ(tiles.size(), 1u);
    EXPECT_EQ(std::pair(tiles[0]->Width(), tiles[0]->wrap), std::pair(3, Engine::TextureWrap::Repeat));
    EXPECT_NEAR(bundle->Load<Engine::AudioClip>("hum")->Length(), 0.5f, 0.001f);
}
