/*
 * Sends reward icons across a real MainView and checks where, when and in which order they land,
 * and what keeps them from landing. The fixture runs the animation on its own fiber, whose
 * callback notes index and game time while the tests step the host until the fiber ends. The tests
 * without the fixture cover the layout of start positions, random scaling and the pause button,
 * each with a host of its own.
 */
#include "engine/core/Clock.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/Button.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "fibers/Fiber.h"
#include "level/runner/ILevelPause.h"
#include "meta/mainflow/LevelPauseViewOpener.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/RandomScale.h"
#include "meta/mainflow/RewardAnimationUtility.h"
#include "meta/mainflow/Vector3Utility.h"

#include <gmock/gmock.h>

using namespace Client;
using Engine::Resources;
using Engine::Scene;
using Engine::TextureImage;
using MainFlow::MainView;

namespace {

struct FlyingRewards : testing::Test {
    // Can be called again on the same fixture: the fiber is reused, while the arrivals pile up in
    // the two lists across the flights.
    void Fly(const std::string& item, int amount)
    {
        fiber.Start(RewardAnimationUtility::AnimateGenericReward(
            item, Start, view, RewardAnimationPositionId::Lives, amount, [this](int index) {
                arrived.push_back(index);
                arrivedAt.push_back(Engine::Clock::GameTime());
            }));
    }
    std::vector<Handle<TextureImage>> Icons() const { return view->ViewObject().FindAllBelow<TextureImage>(); }
    Handle<RewardAnimationPosition> Destination() const
    {
        return view->ViewObject().FindDescendant("Safe/Lives")->FindBelow<RewardAnimationPosition>();
    }

    static constexpr Vector3 Start = {300.0f, -900.0f, 0.0f};
    // Declared before the view and the fiber, because members are built in this order and
    // destroyed in reverse: the view is copied into the host's scene, and the fiber goes first at
    // the end.
    Engine::TestHost host;
    Handle<MainView> view = Scene::Copy(Resources::Load<MainView>("MainFlow/MainView"));
    std::vector<int> arrived;
    std::vector<double> arrivedAt;
    Fibers::Fiber fiber;
};

} // namespace

TEST_F(FlyingRewards, LandOneAfterAnotherOnTheirDestinationAndLeaveNothingToSee)
{
    Fly("Life", 5);
    ASSERT_EQ(Icons().size(), 5u);
    const Handle<TextureImage> first = Icons().front();
    EXPECT_TRUE(first->texture);

    Vector3 lastSeenAt;
    // The handle turns false once the icon is gone. The position is therefore read before each
    // step, and the last one read is where the icon was seen just before it vanished.
    while (first) {
        lastSeenAt = first->GetTransform().Position();
        host.Step();
    }
    EXPECT_LT((lastSeenAt - Destination()->GetTransform().Position()).Length(), 0.1f);

    ASSERT_TRUE(host.RunUntil([this] { return fiber.IsTerminated(); }, 1.0f));
    EXPECT_THAT(arrived, testing::ElementsAre(0, 1, 2, 3, 4));
    // Five arrivals have four gaps between them, so 0.4 s in all means one landing about every 0.1
    // s.
    EXPECT_NEAR(arrivedAt.back() - arrivedAt.front(), 0.4, 0.04);
    EXPECT_TRUE(Icons().empty());
}

TEST_F(FlyingRewards, NeverArriveWithoutAnIconADestinationOrTheirView)
{
    Fly("Moon", 1);
    // No step of the host has run since the start, so the fiber must have ended within Start
    // itself.
    EXPECT_TRUE(fiber.IsTerminated());

    Destination()->GetSceneObject().SetActive(false);
    Fly("Life", 1);
    EXPECT_TRUE(fiber.IsTerminated());

    fiber.Start(RewardAnimationUtility::AnimateGenericReward(
        "Coin", Start, view, RewardAnimationPositionId::Coins, 3, [this](int index) { arrived.push_back(index); }));
    // Long enough to be under way but too short for a landing; the view is then destroyed in
    // mid-flight. The empty list at the end covers all three cases of this test.
    host.Run(0.15f);
    Scene::Destroy(view->ViewObject());
    host.Run(0.2f);
    EXPECT_TRUE(fiber.IsTerminated());
    EXPECT_TRUE(arrived.empty());
}

TEST_F(FlyingRewards, MayCarryAText)
{
    auto& icon = Scene::Copy(Resources::Load<RewardAnimationImagePlus>("RewardAnimation/RewardAnimationImagePlus"));
    icon.Initialize(Resources::Load<Engine::Sprite>("Interface/Icons/Heart"), "+3");
    fiber.Start(RewardAnimationUtility::AnimateReward(Start, {}, icon.GetSceneObject(), 1));
    // What flies is a copy, and the icon passed in stays inactive as its template. The copy must
    // keep the text that Initialize gave the template.
    const auto copy = Scene::FindAll<RewardAnimationImagePlus>().back();
    EXPECT_TRUE(copy->IsActiveAndEnabled() && !icon.IsActiveAndEnabled());
    EXPECT_EQ(copy->text->Text(), "+3");
}

TEST(RewardStartPositions, FillRowsOfThreeFromTheTopLeftAndShrinkToFit)
{
    const Engine::TestHost host;
    Engine::UiRect& area = Scene::Create("Area").AddComponent<Engine::UiRect>();
    area.SetSize({700.0f, 500.0f});
    // Worked through for four items of 100 in 700 by 500: three columns leave 400, four gaps of
    // 100, so the centres lie at -200, 0 and 200; two rows leave 300, three gaps of 100, so they
    // lie at 100 and -100. Two items of 700 need 1400 of width, hence the scale 0.5 and centres at
    // -175 and 175. No items, or items without size, give no positions and the scale 1.
    const struct {
        int count;
        float itemSide;
        float scale;
        std::vector<Vector2> positions;
    } cases[] = {
        {1, 100, 1, {{0, 0}}},
        {4, 100, 1, {{-200, 100}, {0, 100}, {200, 100}, {-200, -100}}},
        {2, 700, 0.5f, {{-175, 0}, {175, 0}}},
        {0, 100, 1, {}},
        {3, 0, 1, {}},
    };
    for (const auto& one : cases) {
        // Starts at a value that no row expects, so a call that leaves the scale unwritten fails.
        float scale = 0.0f;
        EXPECT_EQ(
            RewardAnimationUtility::GetStartPositionsForRewards(one.count, area, {one.itemSide, one.itemSide}, scale),
            one.positions)
            << one.count;
        EXPECT_EQ(scale, one.scale) << one.count;
    }
}

TEST(RandomScale, CompoundsAtEachEnabling)
{
    const Engine::TestHost host;
    SceneObject& bush = Scene::Create("Bush");
    // Inactive before the component is added, so that the first enabling happens only after the
    // limits are set.
    bush.SetActive(false);
    RandomScale& scale = bush.AddComponent<RandomScale>();
    // Equal limits leave nothing to chance. Two enablings then give 2 * 2 = 4 and 3 * 3 = 9,
    // whereas scaling from the original size each time would give 2 and 3.
    scale.minScale = scale.maxScale = {2.0f, 3.0f, 1.0f};
    for (const bool isActive : {true, false, true})
        bush.SetActive(isActive);
    EXPECT_EQ(bush.GetTransform().LocalScale(), Vector3(4.0f, 9.0f, 1.0f));
    EXPECT_NEAR(Vector3Utility::CreateRandomDirection().Length(), 1.0f, 0.0001f);
}

TEST(LevelPauseViewOpener, AsksForAPauseAtATap)
{
    const Engine::TestHost host;
    LevelPauseViewOpener& opener = Scene::Create("View").AddComponent<LevelPauseViewOpener>();
    opener.pauseButton = opener.GetSceneObject().AddComponent<Engine::Button>();
    const auto pause = MakeRef<LevelPause>();
    opener.Initialize(pause);
    opener.pauseButton->Click();
    EXPECT_TRUE(pause->IsPauseRequested());
}
