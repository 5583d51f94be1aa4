#include "engine/render/internal/GpuTexture.h"

#include "engine/render/Texture.h"
#include "engine/render/internal/GpuContext.h"

#include <GLES3/gl3.h>

namespace Engine {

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
        glGenerateMipmap(GL_TEXTURE_2D);
    revision = texture.revision;
    isFilled = true;
}

} // namespace Engine
