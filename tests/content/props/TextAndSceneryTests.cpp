/*
 * Checks text that is bent along a rising curve, and scenery that is turned and scaled at random.
 * In the text tests, Show sets the text through the warp and runs a frame; then Height and Tilt
 * measure single letters by their lower corners. Some tests change the label directly instead, to
 * see that the bend survives whatever rebuilds its mesh.
 */
#include "content/props/SimpleRandomYRotator.h"
#include "content/props/SimpleTextCurveWarp.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "engine/text/Text.h"
#include "engine/ui/TextLabel.h"

#include <cmath>
#include <functional>
#include <gtest/gtest.h>

using namespace Engine;
using CLient::Quarlow::SimpleTextCurveWarp;
using CLient::Quarlow::VisualObjects::SimpleRandomYRotator;

namespace {

struct CurvedText : testing::Test {
    // The text has to stay on one line, or the letters would not spread along a single curve.
    CurvedText() { label.wraps = false; }

    std::vector<TextLabel::Character> Show(const std::string& text)
    {
        warp.UpdateText(text);
        host.Step();
        return label.Characters();
    }
    static float Height(const TextLabel::Character& letter) { return (letter.corners[0].y + letter.corners[3].y) / 2; }
    /// Degrees.
    static float Tilt(const TextLabel::Character& letter)
    {
        // Corners 0 and 3 are the two ends of a letter's lower side, so the line between them
        // shows how far it is tilted.
        const Vector3 foot = letter.corners[3] - letter.corners[0];
        return std::atan2(foot.y, foot.x) * RadiansToDegrees;
    }

    TestHost host;
    // The order of these members matters: the host comes before the scene object, and the label is
    // looked up on the object that the warp was added to.
    SimpleTextCurveWarp& warp = Scene::Create("Label").AddComponent<SimpleTextCurveWarp>();
    TextLabel& label = *warp.GetSceneObject().Find<TextLabel>();
};

} // namespace

TEST_F(CurvedText, RisesAlongTheCurveAndIsSteepestInTheMiddle)
{
    const auto letters = Show("HHHHHHHHH");
    EXPECT_NEAR(Height(letters[8]) - Height(letters[0]), 10.0f, 0.3f);
    // A curve like 3t² - 2t³ is 1.5 times as steep in its middle as on average, and the average is
    // 10 over the text's width. The outer letters sit slightly inside the ends, hence the wide
    // tolerance for the full rise of 10.
    EXPECT_NEAR(Tilt(letters[4]), std::atan(1.5f * 10.0f / label.TextBounds().width) * RadiansToDegrees, 0.1f);
    EXPECT_LT(Tilt(letters[0]), Tilt(letters[4]) / 2);

    warp.angleOffset = 20.0f;
    EXPECT_NEAR(Tilt(Show("HHHHHHHHH")[4]), Tilt(letters[4]) + 20.0f, 0.01f);
}

TEST_F(CurvedText, BendsDontAddUpAndNoTextIsNoTrouble)
{
    const float height = Height(Show("Size 2").back());
    // Showing the same text again must bend the flat letters, not those already bent, or the
    // height would grow.
    EXPECT_EQ(Height(Show("Size 2").back()), height);
    EXPECT_TRUE(Show("").empty());
    // A lone space has no visible letter to bend; it is enough that this runs through.
    Show(" ");
}

TEST_F(CurvedText, StaysBentWhateverMakesItsMeshAnew)
{
    Show("HHH");
    std::string newLetters;
    // These 304 letters are new to the font's texture, so building the other label makes it grow,
    // which also affects the label under test.
    for (char32_t letter = 0x400; letter < 0x530; ++letter)
        Text::Append(newLetters, letter);
    const std::pair<const char*, std::function<void()>> reasons[] = {
        {"a larger letter texture",
            [&] {
                auto& other = Scene::Create("Other").AddComponent<TextLabel>();
                other.SetText(newLetters);
                other.Rebuild();
            }},
        {"another colour", [&] { label.SetColor(Color::Black); }},
        {"another text", [&] { label.SetText("HH H"); }},
    };
    for (const auto& [reason, happen] : reasons) {
        happen();
        // No frame runs in between, so the bend has to be there as soon as the letters are read.
        // The limit is below 10 because the middles of the outer letters lie well inside the ends
        // of so short a text.
        EXPECT_GT(Height(label.Characters().back()), Height(label.Characters().front()) + 8.0f) << reason;
    }
}

TEST_F(CurvedText, BendsTheOutlineWithTheLettersAndPassesOverSpaces)
{
    label.outlineWidth = 0.1f;
    label.outlineColor = Color::Black;
    const auto letters = Show("H H");
    ASSERT_EQ(letters.size(), 3u);
    EXPECT_FALSE(letters[1].isVisible);
    const std::vector<Engine::UiVertex>& vertices = label.Geometry().vertices;
    ASSERT_EQ(vertices.size(), 16u); // two outlines, then two letters
    for (size_t i = 0; i < vertices.size(); ++i)
        EXPECT_EQ(vertices[i].position, letters[i / 4 % 2 * 2].corners[i % 4]) << i;
}

TEST(SimpleRandomYRotator, TurnsAndScalesOnceWithinItsBounds)
{
    TestHost host;
    auto& rotator = Scene::Create("Bush").AddComponent<SimpleRandomYRotator>();
    rotator.GetTransform().SetLocalScale({2.0f, 4.0f, 2.0f});
    rotator.minEulerOnY = 80.0f;
    rotator.maxEulerOnY = 90.0f;
    rotator.minScaleValue = rotator.maxScaleValue = 0.5f;
    host.Run(0.1f);
    EXPECT_NEAR(rotator.GetTransform().LocalEulerAngles().y, 85.0f, 5.0f);
    // With both bounds at 0.5 the factor is surely 1.5, so 2 becomes 3 and 4 becomes 6. The run
    // lasts several frames, and scaling a second time would give 4.5.
    EXPECT_EQ(rotator.GetTransform().LocalScale(), Vector3(3.0f, 6.0f, 3.0f));
}
