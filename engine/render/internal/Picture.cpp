/*
 * Keeps an off-screen picture in OpenGL renderbuffers and copies it on. Drawing goes into `drawn`
 * after `Begin`; with several samples, `End` merges them into `smoothed`, so `Read` and
 * `CopyToWindow` show the new drawing only after `End`. The OpenGL context has to be current
 * throughout, from constructor to destructor.
 */
#include "engine/render/internal/Picture.h"

#include <GLES3/gl3.h>

namespace Engine {

Picture::Picture(int width, int height, int samples)
    : width(width)
    , height(height)
    , drawn(Make(samples, true))
{
    // Takes only the merged colours, so it needs neither samples nor depth.
    if (samples > 1)
        smoothed = Make(0, false);
}

Picture::~Picture()
{
    Delete(drawn);
    // Without smoothing the names are 0, which OpenGL ignores when deleting.
    Delete(smoothed);
}

Picture::Target Picture::Make(int samples, bool withDepth) const
{
    Target target;
    const auto attach = [&](unsigned& buffer, GLenum format, GLenum attachment) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        // With 0 samples this is plain storage.
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
    };
    glGenFramebuffers(1, &target.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    attach(target.color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    if (withDepth)
        attach(target.depth, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
    return target;
}

void Picture::Delete(const Target& target)
{
    glDeleteFramebuffers(1, &target.framebuffer);
    glDeleteRenderbuffers(1, &target.color);
    glDeleteRenderbuffers(1, &target.depth);
}

void Picture::Begin() const
{
    glBindFramebuffer(GL_FRAMEBUFFER, drawn.framebuffer);
    glViewport(0, 0, width, height);
}

void Picture::End() const
{
    if (smoothed.framebuffer) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, drawn.framebuffer);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, smoothed.framebuffer);
        // Merging samples allows no scaling, so both rectangles are the same.
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    glFlush();
}

Texture Picture::Read() const
{
    std::vector<uint8_t> pixels(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    // Pixels can't be read straight from a framebuffer with several samples.
    glBindFramebuffer(GL_FRAMEBUFFER, smoothed.framebuffer ? smoothed.framebuffer : drawn.framebuffer);
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    for (size_t alpha = 3; alpha < pixels.size(); alpha += 4)
        pixels[alpha] = 255; // Nothing lies behind the screen.
    return {width, height, std::move(pixels)};
}

void Picture::CopyToTarget() const
{
    // Changes only the framebuffer that is read from; the one being drawn into stays bound as the
    // target.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, drawn.framebuffer);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void Picture::CopyToWindow(int windowWidth, int windowHeight) const
{
    glBindFramebuffer(GL_READ_FRAMEBUFFER, smoothed.framebuffer ? smoothed.framebuffer : drawn.framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    // An exact copy when the sizes agree, blended when the picture has to be stretched.
    glBlitFramebuffer(0, 0, width, height, 0, 0, windowWidth, windowHeight, GL_COLOR_BUFFER_BIT,
        width == windowWidth && height == windowHeight ? GL_NEAREST : GL_LINEAR);
}

} // namespace Engine
