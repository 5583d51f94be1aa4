/*
 * Keeps textures on the card in step with their CPU side, and makes render textures into targets.
 * Bind is the centre: it creates the copy for the current context, uploads when the revision
 * differs and sets filter and wrap. DrawInto goes through Bind first and then adds a framebuffer,
 * and Read goes through DrawInto to fetch the pixels. Two file-wide totals follow the number of
 * copies and the bytes they take.
 */
#include "engine/render/internal/GpuTexture.h"

#include "engine/render/RenderTexture.h"
#include "engine/render/internal/GpuContext.h"
#include "engine/render/internal/Shaders.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <atomic>
#include <utility>
#include <vector>

namespace Engine {

namespace {

std::atomic<int64_t> bytesOnCard = 0;

size_t count = 0;

size_t ByteCount(const Texture& texture)
{
    return static_cast<size_t>(texture.Width()) * static_cast<size_t>(texture.Height()) * 4;
}

/// Each pixel the mean of four of the level before. Not left to the driver: one without a graphics card first compiles
/// a program for it, which takes a tenth of a second.
void UploadSmallerLevels(const Texture& texture)
{
    std::vector<uint8_t> pixels = texture.Pixels();
    auto width = static_cast<size_t>(texture.Width());
    auto height = static_cast<size_t>(texture.Height());
    for (GLint level = 1; width > 1 || height > 1; ++level) {
        const size_t halfWidth = std::max<size_t>(width / 2, 1);
        const size_t halfHeight = std::max<size_t>(height / 2, 1);
        // A side that is already 1 long has no neighbour, so a step of 0 reads the same pixel
        // again. A 4 x 1 level therefore shrinks to 2 x 1 and then 1 x 1 without leaving the
        // buffer.
        const size_t right = width > 1 ? 4 : 0;
        const size_t above = height > 1 ? width * 4 : 0;
        std::vector<uint8_t> half(halfWidth * halfHeight * 4);
        for (size_t y = 0; y < halfHeight; ++y) {
            for (size_t byte = 0; byte < halfWidth * 4; ++byte) {
                // Finds the lower left of the four source pixels, in the same channel. With width
                // 4, y = 1 and byte = 5 (pixel 1, channel 1), it is (8 + 2) * 4 + 1 = 41.
                const uint8_t* const from = &pixels[(y * 2 * width + byte / 4 * 2) * 4 + byte % 4];
                // Adding 2 before the division rounds to nearest: 1, 2, 3 and 4 sum to 10 and give
                // 3 instead of 2.
                half[y * halfWidth * 4 + byte] =
                    static_cast<uint8_t>((from[0] + from[right] + from[above] + from[above + right] + 2) / 4);
            }
        }
        pixels = std::move(half);
        width = halfWidth;
        height = halfHeight;
        glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, static_cast<GLsizei>(width), static_cast<GLsizei>(height), 0,
            GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    }
}

} // namespace

GpuTexture::GpuTexture()
    : context(GpuContext::Current())
{
    glGenTextures(1, &name);
    ++count;
}

int64_t GpuTexture::TotalBytes()
{
    return bytesOnCard;
}

GpuTexture::~GpuTexture()
{
    // The totals go down even when the context is gone, because its memory went with it. Only the
    // deletion of names depends on the context still being current.
    bytesOnCard -= bytes;
    --count;
    if (context != GpuContext::Current())
        return;
    glDeleteTextures(1, &name);
    glDeleteFramebuffers(1, &framebuffer);
    glDeleteRenderbuffers(1, &depthBuffer);
}

size_t GpuTexture::Count()
{
    return count;
}

void GpuTexture::Bind(const Texture* texture, int unit)
{
    // Made at the first call and kept from then on. Its copy on the card is renewed after a change
    // of context like that of any other texture.
    static const Ref<Texture> white = [] {
        const Ref<Texture> made = MakeRef<Texture>(1, 1);
        made->SetPixel(0, 0, Color::White);
        return made;
    }();
    if (!texture || texture->Width() == 0)
        texture = white.Get();
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    std::unique_ptr<GpuTexture>& present = texture->onCard;
    if (!present || present->context != GpuContext::Current())
        present.reset(new GpuTexture());
    glBindTexture(GL_TEXTURE_2D, present->name);
    // The revision alone is not enough: a new copy starts at 0, which could equal the texture's
    // own revision before anything was uploaded.
    if (!present->isFilled || present->revision != texture->revision)
        present->Upload(*texture);

    const bool smooth = texture->filter == TextureFilter::Smooth;
    const GLint smaller = texture->smallerLevels ? (smooth ? GL_LINEAR_MIPMAP_LINEAR : GL_NEAREST_MIPMAP_NEAREST)
                                                 : (smooth ? GL_LINEAR : GL_NEAREST);
    const GLint wrap = texture->wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    // Set at each binding, so a change of filter or wrap takes effect without a new upload. Mipmap
    // filters are chosen only with smaller levels, since a texture that lacks them would be
    // incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

void GpuTexture::DrawInto(const RenderTexture& texture)
{
    Bind(&texture, ShaderProgram::FirstMaterialUnit); // makes it
    // Unbound again from that unit, because reading a texture while drawing into it has undefined
    // results.
    glBindTexture(GL_TEXTURE_2D, 0);
    // Bind puts the white texture in place of one with zero width, so such a texture still has no
    // copy here.
    if (!texture.onCard)
        ThrowNone(typeid(RenderTexture)); // It has no size.
    if (texture.onCard->framebuffer == 0)
        texture.onCard->MakeFramebuffer(texture);
    glBindFramebuffer(GL_FRAMEBUFFER, texture.onCard->framebuffer);
    glViewport(0, 0, texture.Width(), texture.Height());
}

void GpuTexture::MakeFramebuffer(const RenderTexture& texture)
{
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, name, 0);
    if (!texture.HasDepth())
        return;
    glGenRenderbuffers(1, &depthBuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, depthBuffer);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT16, texture.Width(), texture.Height());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depthBuffer);
    // glClear obeys the depth mask, which earlier drawing may have turned off; the new depth
    // buffer would then keep undefined contents.
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
}

Texture GpuTexture::Read(const RenderTexture& texture)
{
    std::vector<uint8_t> pixels(ByteCount(texture));
    // Without a context the result has the right size, with all bytes zero.
    if (GpuContext::Current() != 0) {
        // The framebuffer and viewport stay set to this texture afterwards, so the caller has to
        // choose its target again before drawing on.
        DrawInto(texture);
        glPixelStorei(GL_PACK_ALIGNMENT, 4);
        glReadPixels(0, 0, texture.Width(), texture.Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    }
    return {texture.Width(), texture.Height(), std::move(pixels)};
}

void GpuTexture::Upload(const Texture& texture)
{
    // A render texture has no pixels of its own, and begins clear.
    const std::vector<uint8_t> clear(texture.Pixels().empty() ? ByteCount(texture) : 0);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.Width(), texture.Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
        clear.empty() ? texture.Pixels().data() : clear.data());
    if (texture.smallerLevels)
        UploadSmallerLevels(texture);
    // The smaller levels add 1/4 + 1/16 + ..., about a third. A 256 x 256 texture counts 262144
    // bytes alone and 349525 with them.
    const int64_t uploaded = static_cast<int64_t>(ByteCount(texture)) * (texture.smallerLevels ? 4 : 3) / 3;
    // The exchange returns the former size, so a repeated upload adds only the difference to the
    // total.
    bytesOnCard += uploaded - std::exchange(bytes, uploaded);
    revision = texture.revision;
    isFilled = true;
}

} // namespace Engine
