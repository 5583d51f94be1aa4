/*
 * Every view the preview knows is laid out on several screens, in each of its looks and in one
 * language per test case, and each layout fault becomes a failure of its own. A second test builds
 * one object for each kind of fault, to show that the check behind the first one finds them.
 * Pictures are drawn only on request.
 */
#include "assets/localization/LocalizationSystemBuilder.h"
#include "engine/device/DeviceFacts.h"
#include "engine/render/Renderer.h"
#include "engine/storage/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "presentation/preview/LayoutFaults.h"
#include "presentation/preview/ViewPreview.h"
#include "tests/support/InterfaceFixture.h"

#include <cstdlib>
#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace Engine;
using namespace Client::UI;

namespace {

struct ScreenShape {
    int width;
    int height;
    int notch;
};

// The last entry is the first shape again with a notch, so a fault found only there is due to the
// smaller safe area.
constexpr ScreenShape Screens[] = {{540, 1168, 0}, {768, 1024, 0}, {540, 1168, 120}};

using AllViews = testing::TestWithParam<SystemLanguage>;
using FaultsOfALayout = InterfaceFixture;

} // namespace

// VIEW_SHEET=views.png ./test AllViews also saves a sheet of pictures for each screen: views-German-1.png and so on.
TEST_P(AllViews, FitEveryScreenInEveryLookWithTheirLongestTexts)
{
    const char* const sheet = std::getenv("VIEW_SHEET");
    TestHost host({.withPictures = sheet != nullptr});
    const std::vector<std::string> paths = ViewPreview::AllPaths();
    // Without this an empty or broken list of paths would pass, since the loops below would have
    // nothing to check.
    ASSERT_THAT(paths, testing::IsSupersetOf({"MainFlow/MainView", "Views/Levels/MainLevelsGameView"}));

    // The language has to be set before the texts are built. They are held in a local so that they
    // last through all the previews.
    DeviceFacts::Set({.language = GetParam()});
    const auto texts = KorvaneModules::Localization::LocalizationSystemBuilder::BuildAlone();

    int sheetNumber = 0;
    for (const ScreenShape& screen : Screens) {
        std::vector<Ref<Texture>> pictures;
        Screen::SetSize(screen.width, screen.height);
        Screen::SetNotch(screen.notch);
        for (const std::string& path : paths) {
            // Built anew for each screen, after its size and notch are set, so no layout is
            // carried over from the previous shape.
            ViewPreview preview(path);
            for (size_t look = 0; look < preview.LookCount(); ++look) {
                const std::string name = preview.ShowLook(look);
                // The new look needs a frame to be laid out before its rects are measured or its
                // picture is taken.
                host.Step();
                // ADD_FAILURE doesn't end the test, so one run lists the faults of all views.
                // Looks are counted from 1 in the message.
                for (const std::string& fault : LayoutFaults(preview.View())) {
                    ADD_FAILURE() << fmt::format("{} {} ({} x {}, notch {}, {}, look {} {})", path, fault, screen.width,
                        screen.height, screen.notch, NameOf(GetParam()), look + 1, name);
                }
                if (sheet)
                    pictures.push_back(MakeRef<Texture>(screen.width, screen.height, Renderer::ReadScreen().Pixels()));
            }
        }
        if (sheet) {
            const std::string name =
                fmt::format("{}-{}-{}.png", Paths::NameWithoutEnding(sheet), NameOf(GetParam()), ++sheetNumber);
            Files::WriteBytes(Paths::Combine(Paths::Parent(sheet), name), PictureSheet(pictures, 12).EncodePng());
        }
    }
}

// The language names the test case, so a single one can be picked by a filter such as German.
INSTANTIATE_TEST_SUITE_P(, AllViews,
    testing::Values(SystemLanguage::English, SystemLanguage::German, SystemLanguage::Japanese),
    [](const auto& row) { return std::string(NameOf(row.param)); });

// The list has to match exactly, so it also proves that Fine, its label and Covering are not
// reported. A label on its own button is no overlap, and a height of 120 is enough where 110 is
// too small.
TEST_F(FaultsOfALayout, NameEachObjectThatAPlayerWouldStumbleOver)
{
    Screen::SetNotch(100);
    const auto addButton = [this](const char* name, Vector2 position, Vector2 size) -> SceneObject& {
        return Add<Image>(name, position, size).GetSceneObject().AddComponent<Button>().GetSceneObject();
    };
    Add<TextLabel>(addButton("Fine", {0, -900}, {400, 120}), "Label").SetText("OK");
    addButton("Tiny", {0, -600}, {400, 110});
    addButton("Covering", {0, 600}, {200, 200});
    Add<TextLabel>("Covered", {0, 600}).SetText("Hi");
    Add<TextLabel>("Long", {}, {200, 100}).SetText("Far too many words");
    Add<TextLabel>("High", {0, 1250}).SetText("Up");
    host.Step();
    EXPECT_THAT(LayoutFaults(canvas->GetSceneObject()),
        testing::UnorderedElementsAre("#Tiny: is only 400 x 110", "#Covered: overlaps #Covering",
            "#Long: \"Far too many words\" doesn't fit", "#High: leaves the safe area"));
}
