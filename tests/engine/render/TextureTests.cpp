/*
 * Sends a small texture through PNG bytes and back, then gives Decode broken input, which has to
 * return false and leave the picture's size as it was.
 */
#include "engine/render/Texture.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Texture, ComesBackFromPngWithItsFirstRowAtTheBottom)
{
    Texture picture(3, 2);
    picture.SetPixel(0, 0, {1, 0, 0, 1});
    picture.SetPixel(2, 1, {0, 0, 1, 0.5f});
    Texture copy(1, 1);
    ASSERT_TRUE(copy.Decode(picture.EncodePng()));
    EXPECT_EQ(copy.Width(), 3);
    EXPECT_EQ(copy.Pixels(), picture.Pixels());
    EXPECT_EQ(copy.GetPixel(0, 0), (Color{1, 0, 0, 1}));
}

TEST(Texture, KeepsItsPictureWhenTheBytesAreNone)
{
    Texture picture(2, 2);
    std::vector<uint8_t> cut = Texture(40, 40).EncodePng();
    // Half a PNG still starts correctly, so only the missing rest can give it away.
    cut.resize(cut.size() / 2);
    const std::vector<uint8_t> notQuiteJpeg = {0xFF, 0xD8, 0xFF, 0xE0, 0, 0};
    for (const std::vector<uint8_t>& bytes : {std::vector<uint8_t>(), {1, 2, 3}, cut, notQuiteJpeg})
        EXPECT_FALSE(picture.Decode(bytes));
    EXPECT_EQ(picture.Width(), 2);
}
