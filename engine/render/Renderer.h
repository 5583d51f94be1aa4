#pragma once

#include "engine/core/Event.h"
#include "engine/render/Texture.h"

#include <cstddef>
#include <memory>

namespace Engine {

class Camera;

enum class Quality {
    Play, // 60 frames a second without a graphics card
    Picture, // full detail
};

/// Draws the scene with OpenGL ES 3. Without a graphics device nothing is drawn and every question still has its
/// answer. Main thread only. The application makes it and runs it.
class Renderer {
public:
    /// Needs the window's graphics context to be current, when there is one.
    explicit Renderer(Quality quality, bool hasGraphics);
    ~Renderer();

    static Renderer& Current();

    static bool HasGraphics();
    /// The last picture of the screen; without graphics a black one.
    static Texture ReadScreen();

    struct Statistics {
        size_t drawCalls = 0;
        size_t triangles = 0;
        size_t drawnObjects = 0;
    };
    /// Of the last frame.
    static const Statistics& LastFrame();

    /// Before any camera of the frame draws.
    static Event<>& BeginFrame();
    /// When a camera has drawn all that it sees, before the next one does. Only with graphics.
    static Event<const Camera&>& AfterTransparents();

    void AdvanceParticles(float seconds);
    /// All enabled cameras by depth.
    void DrawCameras();
    /// See `Camera::Render`.
    void DrawNow(const Camera& camera);
    /// Puts the last picture into the window's own buffer of that size. Called by the window.
    void CopyToWindow(int width, int height);

private:
    struct State;
    std::unique_ptr<State> state;
};

} // namespace Engine
