/*
 * Runs a frame from the list of cameras, lights and effects to a finished picture of the screen.
 * DrawCameras raises the frame's event and then lets State::DrawScreen do the work: sort the
 * cameras, update the shadows, draw each camera, and lay debug shapes and the alert on top. All
 * that touches the card sits in State::Device, which exists only with graphics, so the public
 * methods check for it first. The drawers share one FrameBlock, which has to be set before each of
 * them draws, and one Statistics, which they add to.
 */
#include "engine/render/Renderer.h"

#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/device/Screen.h"
#include "engine/device/internal/Alerts.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/Material.h"
#include "engine/render/Particles.h"
#include "engine/render/ScreenDrawing.h"
#include "engine/render/internal/CommandRunner.h"
#include "engine/render/internal/DebugShapes.h"
#include "engine/render/internal/FlatDrawer.h"
#include "engine/render/internal/FrameData.h"
#include "engine/render/internal/GpuContext.h"
#include "engine/render/internal/InterfaceDrawer.h"
#include "engine/render/internal/Picture.h"
#include "engine/render/internal/RenderList.h"
#include "engine/render/internal/Shaders.h"
#include "engine/render/internal/ShadowMap.h"
#include "engine/render/internal/WorldDrawer.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <optional>
#include <string_view>

namespace Engine {

namespace {

Renderer* currentRenderer = nullptr;

bool IsDrawnByProcessor()
{
    // The name is null when there is no usable context; that counts as a real card.
    const auto* const name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const std::string_view text = name ? name : "";
    return text.find("llvmpipe") != text.npos || text.find("softpipe") != text.npos
        || text.find("SwiftShader") != text.npos;
}

} // namespace

// The device is declared last and so dies first, while the statistics that its drawers refer to
// still exist.
struct Renderer::State {
    /// Everything that needs a graphics device.
    struct Device {
        // Only Quality::Play gives up detail, and only on a software renderer; Quality::Picture is
        // never simple.
        Device(Quality quality, Statistics& statistics)
            : simple(quality == Quality::Play && IsDrawnByProcessor())
            , shaders(simple)
            , world(shaders, simple)
            , flat(shaders)
            , interface(flat)
            , shadows(simple ? 2048 : 4096) // Without a card the map lies in the game's own memory: 8 MB, not 32.
            , commands([this]() -> Picture& { return PictureOfScreen(); }, frame, world, statistics)
        {
        }

        /// In the screen's present size.
        Picture& PictureOfScreen()
        {
            // A new size destroys the old picture and its content, so a reference from here
            // shouldn't be kept beyond a change of size.
            if (!picture || picture->Width() != Screen::Width() || picture->Height() != Screen::Height())
                picture.emplace(Screen::Width(), Screen::Height(), simple ? 1 : 4);
            return *picture;
        }

        GpuContext context; // First: what dies after it can't reach the card any more.
        bool simple;
        Shaders shaders;
        FrameBlock frame;
        WorldDrawer world;
        FlatDrawer flat;
        InterfaceDrawer interface;
        ShadowMap shadows;
        std::optional<Picture> picture;
        CommandRunner commands;
        bool hasShadows = false; // in the last frame
    };

    Quality quality = Quality::Play;
    Statistics statistics;
    Event<> beginFrame;
    Event<const Camera&> afterTransparents;
    RenderList list;
    DebugShapes debugShapes;
    std::optional<Device> device;

    const Light* ShadowedLight() const;
    void Clear(const Camera& camera) const;
    void TakeOverLights();
    void Draw(const Camera& camera);
    void DrawScreen();
    void DrawDebugShapes(const Camera* camera);
    void DrawAlert();
};

Renderer::Renderer(Quality quality, bool hasGraphics)
    : state(std::make_unique<State>())
{
    state->quality = quality;
    if (hasGraphics)
        state->device.emplace(quality, state->statistics);
    ShaderGlobals::Restart();
    currentRenderer = this;
}

Renderer::~Renderer()
{
    // Comes before the state is destroyed, so Current already throws while the members die.
    currentRenderer = nullptr;
}

Renderer& Renderer::Current()
{
    if (!currentRenderer)
        ThrowNone(typeid(Renderer));
    return *currentRenderer;
}

bool Renderer::HasGraphics()
{
    return Current().state->device.has_value();
}

Texture Renderer::ReadScreen()
{
    const State& state = *Current().state;
    // The picture is first made when something draws to the screen. Until then the answer is a
    // texture of the screen's size with all bytes zero.
    if (state.device && state.device->picture)
        return state.device->picture->Read();
    return {Screen::Width(), Screen::Height()};
}

const Renderer::Statistics& Renderer::LastFrame()
{
    return Current().state->statistics;
}

Event<>& Renderer::BeginFrame()
{
    return Current().state->beginFrame;
}

Event<const Camera&>& Renderer::AfterTransparents()
{
    return Current().state->afterTransparents;
}

// The first light in the list that casts shadows, or null. Further ones get no shadow map.
const Light* Renderer::State::ShadowedLight() const
{
    const auto found = std::find_if(
        list.Lights().begin(), list.Lights().end(), [](const Light* light) { return light->shadowStrength > 0.0f; });
    return found == list.Lights().end() ? nullptr : *found;
}

void Renderer::State::Clear(const Camera& camera) const
{
    if (camera.clear == CameraClear::Nothing)
        return;
    // glClear leaves the depth alone while writing to it is switched off, as earlier drawing may
    // have left it.
    glDepthMask(GL_TRUE);
    const Color color = camera.backgroundColor;
    // The screen is made opaque, while a texture keeps the alpha of the background so that it can
    // be laid over other things.
    glClearColor(color.r, color.g, color.b, camera.targetTexture ? color.a : 1.0f);
    glClear(GL_DEPTH_BUFFER_BIT | (camera.clear == CameraClear::ColorAndDepth ? GL_COLOR_BUFFER_BIT : 0u));
}

// Needs the refreshed list and the present hasShadows; without shadows the world drawer gets null
// for the map.
void Renderer::State::TakeOverLights()
{
    device->world.TakeOverLights(list.Lights(), ShadowedLight(), device->hasShadows ? &device->shadows : nullptr);
    device->shadows.Bind(ShaderProgram::ShadowUnit);
}

void Renderer::State::Draw(const Camera& camera)
{
    // Set for each camera, since the one before, or a handler of its event, may have left another
    // target. The clearing below works on whatever target is set.
    device->commands.DrawInto(camera.targetTexture.Get());
    Clear(camera);
    device->frame.Set(camera);
    device->world.Draw(camera, list, statistics);
    device->interface.Draw(camera, statistics);
    afterTransparents.RaiseEach([](const auto& handler) { Guard::Run(handler); }, camera);
}

void Renderer::State::DrawScreen()
{
    Device& device = *this->device;
    std::vector<Camera*> cameras = list.Cameras();
    std::stable_sort(
        cameras.begin(), cameras.end(), [](const Camera* a, const Camera* b) { return a->depth < b->depth; });
    // Cameras with a texture go first whatever their depth, so the screen's cameras can show this
    // frame's textures. Depths of 5 (texture), 0 (screen) and 1 (texture) are drawn as 1, 5, 0.
    // The result is the range of the screen's cameras, still sorted.
    const auto ofScreen = std::ranges::stable_partition(
        cameras, [](const Camera* camera) { return static_cast<bool>(camera->targetTexture); });

    list.Refresh();
    const Light* const sun = ShadowedLight();
    // The camera that sees most of the sun's layers decides where shadows are needed.
    const Camera* shadowCamera = nullptr;
    // Takes the first in order of depth that has perspective and shares at least one layer with
    // the sun; later ones don't replace it.
    for (const Camera* camera : ofScreen) {
        if (sun && !camera->orthographic && (camera->layerMask & sun->layerMask) != 0 && !shadowCamera)
            shadowCamera = camera;
    }
    if (shadowCamera)
        device.shadows.Update(*sun, *shadowCamera, list, device.shaders, device.simple, statistics);
    else
        device.shadows.Forget(list);
    // Has to be set before TakeOverLights, which reads it.
    device.hasShadows = shadowCamera && device.shadows.HasShadows();
    TakeOverLights();

    for (const Camera* camera : cameras)
        Guard::Run([&] { Draw(*camera); }); // The alert that tells of an error here has to be drawn all the same.
    device.world.EndFrame();

    device.PictureOfScreen().Begin();
    // No camera has cleared the screen, so it is made black here.
    if (ofScreen.empty()) {
        glClearColor(0.0f, 0.0f, 0.0f, 1.0f);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    DrawDebugShapes(ofScreen.empty() ? nullptr : ofScreen.front());
    DrawAlert();
    device.picture->End();
}

void Renderer::State::DrawAlert()
{
    if (!Alert::Front())
        return;
    // Comes after everything else, so the alert covers cameras and debug shapes.
    const AlertBoard::Picture alert = Alerts::Current()->Draw();
    device->frame.SetScreen();
    device->interface.AddOnScreen(alert.shapes, alert.letters);
    device->flat.Draw(false, statistics);
}

void Renderer::State::DrawDebugShapes(const Camera* camera)
{
    // Shapes in the world need a camera of the screen and are left out without one; lines and
    // texts on the screen are drawn anyway. Each group is drawn before the frame block changes,
    // since the two use different coordinates.
    if (camera) {
        device->frame.Set(*camera);
        for (const DebugShapes::Surface& surface : debugShapes.surfaces)
            device->flat.AddSurface(surface.corners, surface.TrianglesFacing(*camera), surface.color);
        for (const DebugShapes::Line& line : debugShapes.inWorld)
            device->flat.AddLine(line.from, line.to, line.color);
        device->flat.Draw(false, statistics);
    }
    device->frame.SetScreen();
    for (const DebugShapes::Line& line : debugShapes.onScreen)
        device->flat.AddLine(line.from, line.to, line.color);
    for (const DebugShapes::Text& note : debugShapes.texts)
        device->interface.AddNote(note.text, note.position, note.color);
    device->flat.Draw(false, statistics);
}

void Renderer::AdvanceParticles(float seconds)
{
    // Walks a copy, because advancing an effect may change the list itself.
    for (Particles* const effect : std::vector<Particles*>(state->list.Effects())) {
        if (effect->IsActiveAndEnabled())
            effect->Advance(seconds);
    }
}

void Renderer::DrawCameras()
{
    // Reset in place, since the drawers hold a reference to it. A frame that isn't drawn therefore
    // doesn't repeat the numbers of the one before.
    state->statistics = {};
    state->beginFrame.RaiseEach([](const auto& handler) { Guard::Run(handler); });
    // After the handlers, as they may have destroyed things that are still in the list.
    state->list.DropDead();
    if (state->device && ScreenDrawing::IsOn())
        state->DrawScreen();
    // Also when nothing was drawn, or the shapes would pile up while drawing is off.
    state->debugShapes.Clear();
}

void Renderer::DrawNow(const Camera& camera)
{
    if (!state->device)
        return;
    // Works between frames and also while ScreenDrawing is off. The shadow map isn't updated: the
    // one of the last drawn frame is used, and the counts are added to the present statistics.
    state->list.DropDead();
    state->list.Refresh();
    state->TakeOverLights();
    state->Draw(camera);
}

void Renderer::CopyToWindow(int width, int height)
{
    if (state->device && state->device->picture)
        state->device->picture->CopyToWindow(width, height);
}

} // namespace Engine
