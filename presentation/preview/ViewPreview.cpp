/*
 * Puts a template on a stage of its own, shows its looks by number, and lays finished pictures out
 * on one sheet. The constructor copies the template below an inactive stage, removes the
 * components that aren't part of the look, gives the lists sample rows and switches the stage on
 * last. LookCount and ShowLook then work from the hints that were left in the copy; a look doesn't
 * depend on the one shown before. PictureSheet uses nothing of the stage and takes just textures.
 */
#include "presentation/preview/ViewPreview.h"

#include "assets/localization/L.h"
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "presentation/canvas/CanvasParticleSystem.h"
#include "presentation/canvas/SafeArea.h"
#include "presentation/elements/ScaleToFit.h"
#include "presentation/elements/UIList.h"
#include "presentation/preview/PreviewHints.h"

#include <algorithm>
#include <stdexcept>

namespace Client::UI {

using namespace Engine;

namespace {

constexpr Color Lawn = {0.62f, 0.85f, 0.45f, 1.0f};
constexpr float ViewDepth = 100.0f;
constexpr size_t RowsOfAList = 10;
constexpr const char* LongNumber = "888";

template <class... Kinds> bool IsOneOf(const Component& component)
{
    return (dynamic_cast<const Kinds*>(&component) || ...);
}

// A subclass of a listed type counts too. The constructor destroys whatever isn't listed, so a new
// kind of visual component has to be added here to appear in previews. LongestTexts and ViewStates
// stay because LookCount and ShowLook search the copy for them.
bool IsPartOfTheLook(const Component& component)
{
    return IsOneOf<Transform, Canvas, Graphic, Mask, Fade, LayoutController, LayoutElement, Button, Slider, Particles,
        KorvaneModules::KorvaneUI::SafeArea, ScaleToFit, UIList, LongestTexts, ViewStates>(component);
}

std::string WithNumbers(const std::string& pattern)
{
    // Four arguments, so a text can hold up to four different placeholders: "{0}/{1}" becomes
    // "888/888".
    return L::Format(pattern, LongNumber, LongNumber, LongNumber, LongNumber);
}

/// Each pixel is the mean of `factor` x `factor`.
Ref<Texture> Shrunk(const Texture& picture, int factor)
{
    // Rounds down: 101 pixels at factor 2 give 50, and the last column is left out. This also
    // keeps the reads below inside the picture.
    const auto small = MakeRef<Texture>(picture.Width() / factor, picture.Height() / factor);
    for (int y = 0; y < small->Height(); ++y) {
        for (int x = 0; x < small->Width(); ++x) {
            Color mean;
            for (int i = 0; i < factor * factor; ++i) {
                const Color pixel = picture.GetPixel(x * factor + i % factor, y * factor + i / factor);
                // A running mean with the weights 1, 1/2, 1/3 and so on: the values 0, 1, 1, 0
                // lead through 0, 0.5 and 0.67 to 0.5. The first weight is 1, so it doesn't matter
                // what the mean starts with.
                mean = Lerp(mean, pixel, 1.0f / static_cast<float>(i + 1));
            }
            small->SetPixel(x, y, mean);
        }
    }
    return small;
}

} // namespace

// Has to load each resource to look into it, so it is slow with many of them. What doesn't load as
// a SceneObject is dropped, like a template without a canvas.
std::vector<std::string> ViewPreview::AllPaths()
{
    std::vector<std::string> paths = Resources::PathsBelow("");
    std::erase_if(paths, [](const std::string& path) {
        const Ref<SceneObject> root = Resources::Load<SceneObject>(path);
        return !root || !root->FindBelow<Canvas>(Search::All);
    });
    return paths;
}

ViewPreview::ViewPreview(const std::string& path)
{
    const Ref<SceneObject> source = Resources::Load<SceneObject>(path);
    if (!source)
        throw std::invalid_argument("There is no template called \"" + path + "\" below data/");

    stage = Scene::Create("Preview");
    stage->SetActive(false); // Nothing of the view's code may wake up.
    auto& camera = Scene::Create("Camera", stage.Get()).AddComponent<Camera>();
    camera.orthographic = true;
    camera.nearPlane = -ViewDepth;
    camera.farPlane = ViewDepth;
    camera.backgroundColor = Lawn;

    SceneObject& holder = Scene::Create("Holder", stage.Get());
    if (!source->FindBelow<Canvas>(Search::All))
        holder.AddComponent<Canvas>();
    view = Scene::Copy(source, &holder);
    view->SetActive(true);
    // Has to come before the stage is switched on, because the components that are left wake up
    // then.
    for (const Handle<Component>& component : view->FindAllBelow<Component>(Search::All)) {
        if (!IsPartOfTheLook(*component))
            Scene::Destroy(component);
    }
    // The code that would fill the lists is gone by now. Each gets ten rows, and the empty bind
    // method leaves them as they are authored.
    for (const Handle<UIList>& list : view->FindAllBelow<UIList>(Search::All)) {
        list->SetDataSource(std::vector<int>(RowsOfAList));
        list->SetBindMethod<int>([](int, UiRect&, const int&) { });
    }
    // Starts at the holder and not at the view, as the canvas may be the one added there.
    for (const Handle<Canvas>& canvas : holder.FindAllBelow<Canvas>(Search::All))
        canvas->camera = camera;
    stage->SetActive(true);
}

// The camera, the holder and the view lie below the stage and go with it, so a reference from
// View() must not be used after this.
ViewPreview::~ViewPreview()
{
    Scene::Destroy(stage);
}

// All parts move on together, so this is the largest number and not the product: 2 states and 3
// texts make 3 looks, not 6.
size_t ViewPreview::LookCount() const
{
    size_t count = 1;
    for (const Handle<ViewStates>& part : view->FindAllBelow<ViewStates>(Search::All))
        count = std::max(count, part->states.size());
    for (const Handle<LongestTexts>& label : view->FindAllBelow<LongestTexts>(Search::All))
        count = std::max(count, label->texts.size());
    return count;
}

std::string ViewPreview::ShowLook(size_t look)
{
    std::string name;
    for (const Handle<ViewStates>& part : view->FindAllBelow<ViewStates>(Search::All)) {
        if (part->states.empty())
            continue;
        // A shorter list starts again from its beginning: with 2 states and 3 texts, look 2 shows
        // state 0 and text 2.
        const ViewState& chosen = part->states[look % part->states.size()];
        for (const ViewState& state : part->states) {
            // Goes through the objects of all states, so that those of the other states go off. An
            // object that no state names stays as it was authored.
            for (const Handle<SceneObject>& object : state.shown)
                object->SetActive(std::ranges::count(chosen.shown, object) > 0);
        }
        if (name.empty())
            name = chosen.name;
    }
    for (const Handle<LongestTexts>& label : view->FindAllBelow<LongestTexts>(Search::All)) {
        if (!label->texts.empty())
            label->GetSceneObject().Find<TextLabel>()->SetText(WithNumbers(label->texts[look % label->texts.size()]));
    }
    return name;
}

// Each cell is as large as the widest and the highest picture plus the gap, and what a picture
// leaves free is white. `columns` is a divisor and must be at least 1. Whole lines are copied, so
// the pictures must have 4 bytes per pixel.
Texture PictureSheet(const std::vector<Ref<Texture>>& pictures, size_t columns)
{
    constexpr size_t Gap = 12;
    constexpr size_t PixelBytes = 4;
    constexpr size_t LargestSide = 8192;
    size_t cellWidth = Gap;
    size_t cellHeight = Gap;
    for (const Ref<Texture>& picture : pictures) {
        cellWidth = std::max(cellWidth, static_cast<size_t>(picture->Width()) + Gap);
        cellHeight = std::max(cellHeight, static_cast<size_t>(picture->Height()) + Gap);
    }
    // Rounds up: 5 pictures in 3 columns take (5 + 2) / 3 = 2 rows.
    const size_t rows = (pictures.size() + columns - 1) / columns;
    const size_t width = cellWidth * std::min(columns, pictures.size());
    // A side of 20000 gives the factor 20000 / 8192 + 1 = 3. The gaps don't shrink with the
    // pictures, so the call below measures the sheet anew.
    if (const size_t side = std::max(width, cellHeight * rows); side > LargestSide) {
        std::vector<Ref<Texture>> smaller;
        for (const Ref<Texture>& picture : pictures)
            smaller.push_back(Shrunk(*picture, static_cast<int>(side / LargestSide) + 1));
        return PictureSheet(smaller, columns);
    }
    std::vector<uint8_t> pixels(width * cellHeight * rows * PixelBytes, 255);
    for (size_t i = 0; i < pictures.size(); ++i) {
        const size_t left = i % columns * cellWidth + Gap / 2;
        // The first row gets the highest lines. Picture 4 of 5 in 3 columns is in column 1 of the
        // last row, so its bottom is 0 * cellHeight + 6.
        const size_t bottom = (rows - 1 - i / columns) * cellHeight + Gap / 2;
        const size_t lineBytes = static_cast<size_t>(pictures[i]->Width()) * PixelBytes;
        for (size_t y = 0; y < static_cast<size_t>(pictures[i]->Height()); ++y)
            std::copy_n(
                &pictures[i]->Pixels()[y * lineBytes], lineBytes, &pixels[((bottom + y) * width + left) * PixelBytes]);
    }
    return {static_cast<int>(width), static_cast<int>(cellHeight * rows), std::move(pixels)};
}

} // namespace Client::UI
