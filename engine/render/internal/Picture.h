#pragma once

#include "engine/render/Texture.h"

namespace Engine {

/// Where the screen's cameras draw: a picture of its own, so that it has the screen's size whatever the window does and
/// can be read at any time.
class Picture {
public:
    /// `samples` above 1: smoothed edges.
    Picture(int width, int height, int samples);
    ~Picture();
    Picture(const Picture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }

    /// What is drawn from here on goes into the picture.
    void Begin() const;
    void End() const;
    Texture Read() const;
    /// Into what is being drawn into, which has the same size.
    void CopyToTarget() const;
    void CopyToWindow(int windowWidth, int windowHeight) const;

private:
    struct Target {
        unsigned framebuffer = 0;
        unsigned color = 0;
        unsigned depth = 0;
    };
    Target Make(int samples, bool withDepth) const;
    static void Delete(const Target& target);

    int width;
    int height;
    Target drawn;
    Target smoothed; // empty without smoothing
};

} // namespace Engine
