/*
 * Plays with several features open at once and checks how they share the main view: what flies
 * first after a win, which losses are named on leaving a level, and when a lesson may appear.
 * Tests act through views or services, step the host, and then look for texts and pictures in the
 * scene.
 */
#include "engine/ui/Sprite.h"
#include "engine/ui/TextureImage.h"
#include "level/world/ILevelTime.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/levelflow/IInventoryIcons.h"
#include "services/settings/IUserSettings.h"
#include "tests/meta/features/collectionevent/EventGame.h"

#include <algorithm>

namespace {

/// With the shipped configuration, at a level at which all three run.
struct AllFeatures : EventGame {
    AllFeatures() { Open({}, 25); }

    void SwallowWhole()
    {
        Play();
        Swallow("GoldenEgg", static_cast<int>(Things("GoldenEgg").size()));
        WinLevel();
        WaitForView(View::Main);
    }
    bool IsFlying(const Engine::Ref<Engine::Texture>& picture) const
    {
        // The panel's own icon shows the same picture without flying, so it is passed over; what
        // remains must be active and carry the texture.
        return std::ranges::any_of(Engine::Scene::FindAll<Engine::TextureImage>(), [&](const auto& icon) {
            return icon != Panel().elementIcon && icon->IsActiveAndEnabled() && icon->texture == picture;
        });
    }
    bool IsFlying(const char* item) const
    {
        return IsFlying(Get<Client::Icons::IInventoryIcons>()->GetIcon(item)->GetTexture());
    }
};

struct FeaturesAfterAMerge : EventGame, testing::WithParamInterface<bool> {
    /// The levels that the locks on the main view name.
    static std::vector<int> Locked()
    {
        // Each candidate stays in the list only while its lock text is on screen, so an empty
        // result means that all three locks are gone.
        std::vector<int> levels = {12, 15, 20};
        std::erase_if(levels, [](int level) { return !Shows(fmt::format("Unlocks at level {}", level)); });
        return levels;
    }
};

} // namespace

TEST_F(AllFeatures, TheFirstExitPressOfTheContinueOfferShowsBothLosses)
{
    SwallowWhole();
    Play();
    Swallow("GoldenEgg", 1);
    Level().Time().Clear();
    Choose(View::Continue, "Exit");
    EXPECT_TRUE(Shows("Your win streak\nand its gifts"));
    EXPECT_TRUE(Shows("The treasures\nof this level"));
    Choose(View::Continue, "Exit");
    WaitForView(View::Failed);
}

TEST_F(AllFeatures, TheCoinsComeFirstThenTheItemsAndTheirRewardThenTheToken)
{
    SwallowWhole();
    std::vector<std::string> seen;
    for (int frame = 0; frame < 12 * 60; ++frame, host.Step()) {
        const int coins = Shown<Client::Quarlow::InventoryShopWidget>()->AmountDisplayed();
        std::string now;
        // The bounds are left out, so a counter at rest on 2000 or 2020 gives no label. Labels
        // that overlap in one frame join into a word such as "itemsreward", which matches none of
        // the expected entries.
        now += coins > 2000 && coins < 2020 ? "coins" : "";
        now += IsFlying(Panel().elementIcon->texture) ? "items" : "";
        now += IsFlying("Coin") ? "reward" : "";
        now += IsFlying("Completionist") ? "token" : "";
        // Gaps are skipped and repeats dropped: frames of "items", nothing and "items" again leave
        // a single entry.
        if (!now.empty() && (seen.empty() || seen.back() != now))
            seen.push_back(now);
    }
    EXPECT_THAT(seen, testing::ElementsAre("coins", "items", "reward", "items", "token"));
}

TEST_P(FeaturesAfterAMerge, OpenAtOnceAndTheirLessonComesOverNoOpenView)
{
    constexpr const char* Lesson = "Win levels in a row to start with gifts!";
    const bool isViewOpen = GetParam();
    startsViewTutorials = true;
    Open({}, 5);
    if (isViewOpen) {
        Choose(View::Main, "Settings");
        WaitForView(View::Settings);
    }
    EXPECT_EQ(Locked(), (std::vector{12, 15, 20}));

    // Going from 5 to 25 passes 12, 15 and 20 together. The event tells the open view, and no step
    // lies between it and the checks.
    Progression()->SetNextLevelToPlay(25);
    Get<Korvane::IUserSettings>()->SettingsSynced().Raise();
    EXPECT_THAT(Locked(), testing::IsEmpty());
    EXPECT_TRUE(Shows("0/3"));
    EXPECT_TRUE(Panel().elementIcon->IsActiveAndEnabled());

    host.Run(1.0f);
    EXPECT_EQ(Shows(Lesson), !isViewOpen);
    if (isViewOpen) {
        Choose(View::Settings, "Close");
        host.Run(1.0f);
        EXPECT_TRUE(Shows(Lesson));
    }
}

INSTANTIATE_TEST_SUITE_P(WithAndWithoutAnOpenView, FeaturesAfterAMerge, testing::Bool());
