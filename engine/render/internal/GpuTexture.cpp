#include "engine/render/internal/GpuTexture.h"

#include "engine/render/Texture.h"
#include "engine/render/internal/GpuContext.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <vector>

namespace Engine {

namespace {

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
        const size_t right = width > 1 ? 4 : 0;
        const size_t above = height > 1 ? width * 4 : 0;
        std::vector<uint8_t> half(halfWidth * halfHeight * 4);
        for (size_t y = 0; y < halfHeight; ++y) {
            for (size_t byte = 0; byte < halfWidth * 4; ++byte) {
                const uint8_t* const from = &pixels[(y * 2 * width + byte / 4 * 2) * 4 + byte % 4];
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
}

GpuTexture::~GpuTexture()
{
    if (context == GpuContext::Current())
        glDeleteTextures(1, &name);
}

void GpuTexture::Bind(const Texture* texture, int unit)
{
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
    if (!present->isFilled || present->revision != texture->revision)
        present->Upload(*texture);

    const bool smooth = texture->filter == TextureFilter::Smooth;
    const GLint smaller = texture->smallerLevels ? (smooth ? GL_LINEAR_MIPMAP_LINEAR : GL_NEAREST_MIPMAP_NEAREST)
                                                 : (smooth ? GL_LINEAR : GL_NEAREST);
    const GLint wrap = texture->wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

void GpuTexture::Upload(const Texture& texture)
{
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.Width(), texture.Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
        texture.Pixels().data());
    if (texture.smallerLevels)
        UploadSmallerLevels(texture);
    revision = texture.revision;
    isFilled = true;
}

} // namespace Engine
