/*
 * Compares pairs of views that can follow one another, and fails where a button that leaves the
 * first shares pixels with a button that spends coins or a life in the second. The table of steps
 * names the pairs. For each screen size a view is previewed once, the rectangles of its buttons
 * are gathered from its looks into one list, and both sides of a step are picked from such lists
 * by button name. Nothing is tapped or played here. The whole comparison is repeated for three
 * languages.
 */
#include "assets/localization/LocalizationSystemBuilder.h"
#include "engine/device/DeviceFacts.h"
#include "engine/render/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiRect.h"
#include "presentation/preview/ViewPreview.h"
#include "tests/support/InterfaceFixture.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>

using namespace Engine;
using Client::UI::ViewPreview;

namespace {

/// A way out or a try, and what costs coins or a life on a view that may come next.
struct Step {
    // Also the key under which the test keeps the measured buttons of the view.
    const char* from;
    // Names of scene objects, not paths, so one name can match several buttons of a view, or the
    // same button in several looks.
    std::vector<std::string> leaving;
    const char* to;
    std::vector<std::string> spending;
};

constexpr const char* Continue = "Views/Levels/MainContinueView";
constexpr const char* Failed = "Views/Levels/MainLevelFailedView";
constexpr const char* Paused = "Views/Levels/PausedView";
constexpr const char* Boosters = "Views/Levels/RefillBoostersView";
constexpr const char* Lives = "Views/Lives/LivesView";
constexpr const char* PreGame = "Views/Levels/MainLevelsPreGameView";
constexpr const char* Replay = "Views/Levels/CompletionistPreGameView";
constexpr const char* Bonus = "Views/Levels/BonusLevelsPreGameView";
constexpr const char* Medals = "Completionist/CompletionistView";
constexpr const char* Game = "Views/Levels/MainLevelsGameView";
constexpr const char* Shop = "Shop/ShopView";
constexpr const char* Main = "MainFlow/MainView";

// A row compares each name on its left with each on its right: the four boosters of Game against
// Buy and Exit of Continue make at least 4 x 2 = 8 pairs per screen. A view may stand on both
// sides, as in the first row.
const Step Steps[] = {
    {Continue, {"Exit"}, Continue, {"Buy"}}, // which then tells what is lost
    {Continue, {"Exit"}, Failed, {"Retry", "First", "Second"}},
    {Failed, {"Exit"}, Main, {"Play"}},
    {Paused, {"Quit"}, Main, {"Play"}},
    {Lives, {"Exit", "Done"}, PreGame, {"Start"}},
    {Lives, {"Exit", "Done"}, Replay, {"Start"}},
    {Lives, {"Exit", "Done"}, Main, {"Play"}},
    {Boosters, {"Exit"}, Failed, {"Retry", "First", "Second"}},
    {Boosters, {"Exit"}, PreGame, {"Start", "First", "Second"}},
    {Boosters, {"Exit"}, Replay, {"Start", "First", "Second"}},
    {PreGame, {"Back"}, Main, {"Play"}},
    {Replay, {"Back"}, Main, {"Play"}},
    {Bonus, {"Back"}, Main, {"Play"}},
    {Shop, {"Close"}, Continue, {"Buy"}},
    {Shop, {"Close"}, Lives, {"Buy"}},
    {Shop, {"Close"}, Boosters, {"Buy"}},
    {Shop, {"Close"}, Main, {"Play"}},
    {Failed, {"Retry"}, Lives, {"Buy"}},
    {Failed, {"First", "Second"}, Boosters, {"Buy"}},
    {Main, {"Play", "Lives"}, Lives, {"Buy"}},
    {Main, {"Play"}, PreGame, {"Start", "First", "Second"}},
    {Medals, {"Replay"}, Lives, {"Buy"}},
    {Medals, {"Replay"}, Replay, {"Start", "First", "Second"}},
    {Game, {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"}, Boosters, {"Buy"}},
    {Game, {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"}, Continue, {"Buy", "Exit"}},
};

// One button in one look. Name and pixels are copied, so a place outlasts the preview it was
// measured in.
struct Place {
    std::string button;
    Rect area; // pixels
};

// Corners 0 and 2 lie opposite each other and are taken as minimum and maximum, which holds as
// long as the rectangle is neither turned nor mirrored on the screen.
Rect OnScreen(const UiRect& rect)
{
    const Camera& camera = *rect.GetCanvas()->camera;
    const std::array<Vector3, 4> corners = rect.WorldCorners();
    const Vector3 one = camera.WorldToScreen(corners[0]);
    const Vector3 opposite = camera.WorldToScreen(corners[2]);
    return Rect::FromMinMax({one.x, one.y}, {opposite.x, opposite.y});
}

// Strict on both axes: rectangles that merely touch don't overlap. One from x 0 to 100 and one
// from 100 to 200 fail at 100 < 100.
bool Overlap(const Rect& a, const Rect& b)
{
    return a.XMin() < b.XMax() && b.XMin() < a.XMax() && a.YMin() < b.YMax() && b.YMin() < a.YMax();
}

/// In every look of the view.
std::vector<Place> ButtonsOf(const char* path, TestHost& host)
{
    std::vector<Place> places;
    ViewPreview preview(path);
    for (size_t look = 0; look < preview.LookCount(); ++look) {
        preview.ShowLook(look);
        // A frame passes between showing a look and measuring it, so that its layout has been
        // brought up to date.
        host.Step();
        for (const Handle<Button>& button : preview.View().FindAllBelow<Button>())
            places.push_back({button->GetSceneObject().Name(), OnScreen(*button->GetSceneObject().Find<UiRect>())});
    }
    return places;
}

using ButtonPlaces = testing::TestWithParam<SystemLanguage>;

} // namespace

// Whoever taps once too often must not pay for it.
TEST_P(ButtonPlaces, WhatLeavesNeverLiesWhereTheNextViewSpends)
{
    TestHost host;
    // Set before the texts are built and before a view is previewed, so that both meet the
    // language under test.
    DeviceFacts::Set({.language = GetParam()});
    const auto texts = KorvaneModules::Localization::LocalizationSystemBuilder::BuildAlone();

    const struct {
        int width;
        int height;
        int notch;
    } screens[] = {{540, 1168, 0}, {768, 1024, 0}, {540, 1168, 120}};
    for (const auto& screen : screens) {
        Screen::SetSize(screen.width, screen.height);
        Screen::SetNotch(screen.notch);
        // Made anew for each screen, because rectangles in pixels hold for one size and notch
        // only.
        std::map<std::string, std::vector<Place>> views;
        const auto find = [&](const char* path, const std::vector<std::string>& names) {
            if (!views.contains(path))
                views[path] = ButtonsOf(path, host);
            std::vector<Place> found;
            std::ranges::copy_if(views[path], std::back_inserter(found),
                [&names](const Place& place) { return std::ranges::count(names, place.button) > 0; });
            // Without this, a renamed button would leave the loops below with nothing to compare,
            // and the test would pass. More places than names are fine, since looks repeat
            // buttons.
            EXPECT_GE(found.size(), names.size()) << path;
            return found;
        };
        for (const Step& step : Steps) {
            for (const Place& way : find(step.from, step.leaving)) {
                for (const Place& price : find(step.to, step.spending)) {
                    EXPECT_FALSE(Overlap(way.area, price.area))
                        << fmt::format("{} of {} and {} of {} on {} x {}, notch {}", way.button, step.from,
                               price.button, step.to, screen.width, screen.height, screen.notch);
                }
            }
        }
    }
}

// The language's name becomes the end of the test's name, so a failure tells the language at once.
INSTANTIATE_TEST_SUITE_P(, ButtonPlaces,
    testing::Values(SystemLanguage::English, SystemLanguage::German, SystemLanguage::Japanese),
    [](const auto& row) { return std::string(NameOf(row.param)); });
