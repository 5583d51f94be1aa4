/*
 * Timelines, reveal animations, the darkening background and the rect sizer are driven on a test
 * host, and the visible result is read back as text, position, scale or colour. Tests move time on
 * by calling Run on the host, so each value is checked at a known moment. Routines run in a Fiber,
 * which starts them on construction or Start, before any frame passes, and IsTerminated then tells
 * whether the wait is over. The timeline tests share one fixture, while the others build their
 * objects by hand.
 */
#include "engine/animation/Timeline.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/TweenTarget.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/elements/PlayableDirectorExtensions.h"
#include "presentation/elements/RectSizer.h"
#include "presentation/elements/ViewAnimations.h"
#include "presentation/elements/ViewBackgroundColor.h"
#include "tests/support/HeardSounds.h"
#include "tests/support/WrittenContent.h"

using namespace Engine;
using namespace TimelineAdditions::ViewAnimation;
using Fibers::Fiber;
using TimelineAdditions::PlayableDirectorExtensions;

namespace {

/// A counter that counts for a second, with a sound in the middle.
struct CoinTimeline : testing::Test, WrittenContent {
    // The content is written before Start, and Jingle is there for Counter to refer to. The player
    // loaded here is a copy, so playing it leaves the loaded template alone.
    CoinTimeline()
    {
        Write("Jingle.json", R"({"kind": "data", "type": "SoundEffectAsset"})");
        Write("Counter.json", R"({"kind": "template", "components": [
            "TextLabel",
            {"type": "InventoryShopWidget", "amountLabel": "#"},
            {"type": "TweenTarget", "widget": "#"},
            {"type": "TimelinePlayer", "timeline": {"tracks": [
                {"type": "TweenTrack", "clips": [{"type": "TweenAsset", "duration": 1}]},
                {"type": "SoundEffectTrack", "start": 0.5, "sound": "@Jingle"}]}}]})");
        Write("Cue.json", R"({"kind": "template",
            "components": [{"type": "TimelinePlayer", "timeline": {"tracks": [
                {"type": "MarkerTrack", "on": "Encore", "start": 1, "operation": "Play"}]}}],
            "children": [{"name": "Encore", "components": [{"type": "TimelinePlayer", "timeline": {"duration": 1}}]}]})");
        Start();
        Client::Quarlow::GameAudio::Initialize(heard);
        player = Scene::Copy(Resources::Load<TimelinePlayer>("Counter"));
        target = player->GetSceneObject().Find<Client::TweenTarget>();
        // With a clip of one second the label moves by 20 per second, so 0.5 s reads 110 and 0.25
        // s reads 105.
        target->SetStartAndEndValues(100, 120);
    }
    std::string Shown() const { return target->Widget()->amountLabel->Text(); }

    const Ref<HeardSounds> heard = MakeRef<HeardSounds>();
    Handle<TimelinePlayer> player;
    Handle<Client::TweenTarget> target;
};

UiRect& MakeRect(Vector2 size)
{
    auto& rect = Scene::Create("Rect").AddComponent<UiRect>();
    rect.SetSizeDelta(size);
    return rect;
}

} // namespace

TEST_F(CoinTimeline, CountsUpAndEndsOnItsFinalValueEvenWhenItIsStopped)
{
    EXPECT_EQ(Shown(), "100");
    player->Play();
    host->Run(0.5f);
    EXPECT_EQ(Shown(), "110");
    player->Stop();
    EXPECT_EQ(Shown(), "120");

    // Halves go to the even neighbour: 5 * 0.5 = 2.5 shows 2, and 7 * 0.5 = 3.5 shows 4. The
    // largest int has no exact float, which would round it up to 2147483648, so the last row
    // proves that the end value neither drifts nor overflows.
    for (const auto& [end, lerp, shown] :
        {std::tuple(5, 0.5f, "2"), std::tuple(7, 0.5f, "4"), std::tuple(2147483647, 1.0f, "2,147,483,647")}) {
        target->SetStartAndEndValues(0, end);
        target->SetLerpValue(lerp);
        EXPECT_EQ(Shown(), shown);
    }
}

// Forwards, 0.9 s is short of the end and 1.05 s is past it, yet the time stays at exactly 1.
// Backwards, 0.75 s leads to time 0.25 and thus 100 + 20 * 0.25 = 105. The sound at 0.5 is passed
// in both directions but counted once.
TEST_F(CoinTimeline, IsWaitedForAndSoundsOnlyForwards)
{
    Fiber fiber(PlayableDirectorExtensions::PlayAndWait(player));
    host->Run(0.9f);
    EXPECT_FALSE(fiber.IsTerminated());
    host->Run(0.15f);
    EXPECT_TRUE(fiber.IsTerminated());
    EXPECT_EQ(player->Time(), 1.0f);

    fiber.Start(PlayableDirectorExtensions::PlayReverseAndWait(player));
    host->Run(0.75f);
    EXPECT_EQ(Shown(), "105");
    host->Run(0.3f);
    EXPECT_TRUE(fiber.IsTerminated());
    EXPECT_EQ(Shown(), "100");
    EXPECT_EQ(heard->Count("Jingle"), 1);
}

// The skip condition holds from the start, so the fiber ends inside its constructor without a
// frame. The label takes its end value, but the sound that the jump passes over stays silent.
TEST_F(CoinTimeline, JumpsToItsEndWhenItIsSkippedAndEndsWithItsPlayer)
{
    Fiber fiber(PlayableDirectorExtensions::PlayAndWait(player, [] { return true; }));
    EXPECT_TRUE(fiber.IsTerminated());
    EXPECT_EQ(Shown(), "120");
    EXPECT_EQ(heard->Count("Jingle"), 0);

    // A waiting fiber must not outlive its player: 0.1 s is far from the end of the clip, so only
    // the destroyed object can have ended the wait.
    fiber.Start(PlayableDirectorExtensions::PlayAndWait(player));
    Scene::Destroy(player->GetSceneObject());
    host->Run(0.1f);
    EXPECT_TRUE(fiber.IsTerminated());
}

// Unlike a sound, a marker is still called when a skip jumps over it. Here it sits at the very
// end, at 1 s, and its Play operation starts the child's own timeline.
TEST_F(CoinTimeline, ASkipBeforeTheFirstFrameStillCallsTheMarkers)
{
    const Handle<TimelinePlayer> cue = Scene::Copy(Resources::Load<TimelinePlayer>("Cue"));
    const Fiber fiber(PlayableDirectorExtensions::PlayAndWait(cue, [] { return true; }));
    EXPECT_TRUE(fiber.IsTerminated());
    EXPECT_TRUE(cue->GetSceneObject().FindDescendant("Encore")->Find<TimelinePlayer>()->IsPlaying());
}

// The hidden place is y = -300, the negated height of the sheet, and not 50 - 300 = -250.
// AnimateIn puts the sheet there at once, before the first frame, so it never flashes at its final
// place. x stays 7 throughout.
TEST(ViewAnimations, ASheetSlidesBetweenItsPlaceAndItsHeightBelowTheOrigin)
{
    TestHost host;
    const auto slide = Resources::Load<ViewRevealAnimationAsset>("Reveals/Slide");
    UiRect& sheet = MakeRect({100.0f, 300.0f});
    sheet.SetLocalPosition({7.0f, 50.0f, 0.0f});

    Fiber fiber(slide->AnimateIn(sheet));
    EXPECT_EQ(sheet.LocalPosition(), (Vector3{7.0f, -300.0f, 0.0f}));
    host.Run(0.5f);
    EXPECT_EQ(sheet.LocalPosition(), (Vector3{7.0f, 50.0f, 0.0f}));
    fiber.Start(slide->AnimateOut(sheet));
    host.Run(0.5f);
    EXPECT_EQ(sheet.LocalPosition(), (Vector3{7.0f, -300.0f, 0.0f}));
}

// For AnimateIn the two proxies point at each other, so following them must stop instead of
// recursing forever. For AnimateOut the chain ends at second, whose assetOut is empty. Both
// routines end at once and leave the scale alone.
TEST(ViewAnimations, ProxiesThatNameEachOtherOrNothingEndAtOnceWithoutAnimation)
{
    const TestHost host;
    Transform& target = MakeRect({}).GetTransform();
    const auto first = MakeRef<ProxyViewAnimation>();
    const auto second = MakeRef<ProxyViewAnimation>();
    first->assetIn = first->assetOut = second;
    second->assetIn = first;
    EXPECT_TRUE(Fiber(first->AnimateIn(target)).IsTerminated());
    EXPECT_TRUE(Fiber(first->AnimateOut(target)).IsTerminated());
    EXPECT_EQ(target.LocalScale(), Vector3::One);

    // Now the chain first, second, Pop leads to a real animation, which sets its starting scale of
    // zero before any frame.
    second->assetIn = Resources::Load<ViewRevealAnimationAsset>("Reveals/Pop");
    EXPECT_FALSE(Fiber(first->AnimateIn(target)).IsTerminated());
    EXPECT_EQ(target.LocalScale(), Vector3::Zero);
}

// The view is inactive while its parts are put together, so that enabling it finds the image and
// settings in place. Half of the alpha 0.9 is expected after 0.15 s, with a tolerance for whole
// frames, and all of it after 0.32 s.
TEST(ViewAnimations, TheBackgroundDarkensWhenItIsEnabledAndClearsWhileItsViewLeaves)
{
    TestHost host;
    SceneObject& view = Scene::Create("View");
    view.SetActive(false);
    auto& image = view.AddComponent<Image>();
    auto& background = view.AddComponent<ViewBackgroundColor>();
    auto& animator = view.AddComponent<ViewRevealAnimator>();
    background.background = image;
    background.settings = MakeRef<ViewBackGroundColorSettings>();

    view.SetActive(true);
    EXPECT_EQ(image.GetColor(), Color::Clear);
    host.Run(0.15f);
    EXPECT_NEAR(image.GetColor().a, 0.45f, 0.08f);
    host.Run(0.17f);
    EXPECT_EQ(image.GetColor(), Color::Black.WithAlpha(0.9f));

    // The animator has been given no animation and returns an empty result, but the background
    // must follow both calls all the same. Clearing is done within 0.15 s, quicker than darkening.
    EXPECT_FALSE(animator.AnimateOut());
    host.Run(0.15f);
    EXPECT_NEAR(image.GetColor().a, 0.0f, 0.001f);
    EXPECT_FALSE(animator.AnimateIn());
    host.Run(0.35f);
    EXPECT_EQ(image.GetColor().a, 0.9f);
}

// For the height, 1000 - 150 - 50 leaves 800; half of that is 400, and a margin of 10 on both
// sides makes 380. The width stays at 11 and x at 3 until scaleWidth is set.
TEST(RectSizer, SharesOutWhatTheExcludedLeaveAndLetsTheOtherAxisBe)
{
    const TestHost host;
    auto& sizer = Scene::Create("Sizer").AddComponent<Client::Views::RectSizer>();
    sizer.targetRect = MakeRect({11.0f, 12.0f});
    sizer.targetRect->SetAnchoredPosition({3.0f, 4.0f});
    sizer.containerRect = MakeRect({500.0f, 1000.0f});
    // The empty entry is skipped, and the height of -50 counts as 50, or the space left would be
    // 900.
    sizer.excludedRects = {MakeRect({20.0f, 150.0f}), nullptr, MakeRect({80.0f, -50.0f})};
    sizer.scalePercentage = 0.5f;
    sizer.pixelMarginX = 5.0f;
    sizer.pixelMarginY = 10.0f;

    sizer.scaleHeight = true;
    sizer.ApplySizing();
    EXPECT_EQ(sizer.targetRect->SizeDelta(), (Vector2{11.0f, 380.0f}));
    EXPECT_EQ(sizer.targetRect->AnchoredPosition(), (Vector2{3.0f, -10.0f}));
    EXPECT_EQ(host.Lines().back().text, "Total space - used space: 800");

    // The width is (500 - 20 - 80) * 0.5 - 2 * 5 = 190. The height comes out as 380 again, because
    // it is worked out from the container and not from the previous size.
    sizer.scaleWidth = true;
    sizer.ApplySizing();
    EXPECT_EQ(sizer.targetRect->SizeDelta(), (Vector2{190.0f, 380.0f}));
    EXPECT_EQ(sizer.targetRect->AnchoredPosition(), (Vector2{5.0f, -10.0f}));
}
