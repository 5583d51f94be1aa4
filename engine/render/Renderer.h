#pragma once

#include "engine/core/Event.h"
#include "engine/render/Texture.h"

#include <cstddef>
#include <memory>

namespace Engine {

class Camera;
class Canvas;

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
    static Quality GetQuality();
    /// Draws one camera inside the call, also a disabled one.
    static void Draw(Camera& camera);
    /// The last picture of the screen.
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

    /// All enabled cameras: those with a target first, then those of the screen, each group by depth.
    void DrawCameras();

private:
    friend class Drawer;
    friend class Camera;
    friend class Light;
    friend class DebugDraw;
    struct Device;
    std::unique_ptr<Device> device;
};

} // namespace Engine
