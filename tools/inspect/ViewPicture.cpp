/*
 * Renders a template offscreen, one picture for each look, and writes them all into a single PNG
 * sheet. For each look the preview switches, the application steps a few frames, and the screen is
 * read back and checked for layout faults. Faults are only printed: the exit code is 1 just for a
 * machine without graphics.
 */
#include "tools/inspect/ViewPicture.h"

#include "assets/localization/LocalizationSystemBuilder.h"
#include "boot/ThrowawayState.h"
#include "engine/Application.h"
#include "engine/device/DesktopLocale.h"
#include "engine/render/Renderer.h"
#include "engine/storage/Files.h"
#include "presentation/preview/LayoutFaults.h"
#include "presentation/preview/ViewPreview.h"

#include <fmt/format.h>

using namespace Engine;

int DrawView(const std::string& path, const std::string& file)
{
    constexpr size_t Columns = 4;
    constexpr int Frames = 3;
    constexpr float FrameSeconds = 0.3f; // long enough for sparkles to appear

    const ThrowawayState state(ThrowawayState::Content::Empty);
    Application application(
        {.display = ApplicationSettings::Display::Offscreen, .quality = Quality::Picture, .withSound = false});
    if (!Renderer::HasGraphics()) {
        fmt::print(stderr, "Nothing can be drawn on this machine\n");
        return 1;
    }
    DesktopLocale::HandToDevice();
    // Never read here, but held in a variable so that it lives until the last picture is drawn.
    const auto language = KorvaneModules::Localization::LocalizationSystemBuilder::BuildAlone();
    Client::UI::ViewPreview preview(path);
    std::vector<Ref<Texture>> pictures;
    for (size_t look = 0; look < preview.LookCount(); ++look) {
        const std::string name = preview.ShowLook(look);
        // Three frames of 0.3 seconds give each look 0.9 seconds to settle before its picture is
        // taken.
        for (int i = 0; i < Frames; ++i)
            application.StepFrame(FrameSeconds);
        const Texture screen = Renderer::ReadScreen();
        // A texture of its own for each look, since `screen` ends with this turn and the sheet is
        // put together only after the last.
        pictures.push_back(MakeRef<Texture>(screen.Width(), screen.Height(), screen.Pixels()));
        for (const std::string& fault : Client::UI::LayoutFaults(preview.View()))
            fmt::print("Picture {}{}: {}\n", look + 1, name.empty() ? "" : " (" + name + ")", fault);
    }
    Files::WriteBytes(file, Client::UI::PictureSheet(pictures, Columns).EncodePng());
    return 0;
}
