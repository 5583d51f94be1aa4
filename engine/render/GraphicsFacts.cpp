/*
 * Asks the OpenGL ES driver and the system what the device can do. Read needs a current context,
 * and without one it returns the default values.
 */
#include "engine/render/GraphicsFacts.h"

#include "engine/device/MachineFacts.h"
#include "engine/render/internal/GpuContext.h"
#include "engine/render/internal/GpuTexture.h"

#include <GLES3/gl3.h>
#include <fstream>

namespace Engine {

namespace {

std::string DriverText(GLenum name)
{
    const auto* const text = reinterpret_cast<const char*>(glGetString(name));
    // The driver returns null on an error, from which a std::string must not be built.
    return text ? text : "";
}

int32_t DriverNumber(GLenum name)
{
    // An unknown name leaves the number untouched, so it stays 0.
    GLint number = 0;
    glGetIntegerv(name, &number);
    return number;
}

} // namespace

GraphicsFacts GraphicsFacts::Read()
{
    GraphicsFacts facts;
    if (GpuContext::Current() == 0)
        return facts;

    const std::string extensions = DriverText(GL_EXTENSIONS);
    // Looks for a part of the name, so the prefix of a vendor doesn't matter.
    const auto has = [&extensions](const char* name) { return extensions.find(name) != std::string::npos; };
    const int32_t minorVersion = DriverNumber(GL_MINOR_VERSION);

    facts.deviceName = DriverText(GL_RENDERER);
    // The file holds a hexadecimal number. Where it can't be opened, nothing is read and the id
    // stays 0.
    std::ifstream("/sys/class/drm/card0/device/vendor") >> std::hex >> facts.vendorId;
    // Minor version 1 gives 45 and 2 gives 50; 0 doesn't fit the formula.
    facts.shaderLevel = minorVersion == 0 ? 35 : 40 + 5 * minorVersion;
    // The shift turns bytes into megabytes: 8 GiB gives 2048.
    facts.memoryInMegabytes = static_cast<int32_t>((MachineFacts::SystemMemory() / 4) >> 20);
    facts.largestTexture = DriverNumber(GL_MAX_TEXTURE_SIZE);
    facts.renderTargetCount = DriverNumber(GL_MAX_DRAW_BUFFERS);
    facts.hasAstc = has("texture_compression_astc_ldr");
    facts.hasDxt5 = has("texture_compression_s3tc") || has("texture_compression_dxt5");
    facts.copySupport = minorVersion >= 2 || has("_copy_image")
        ? "Basic, Copy3D, DifferentTypes, TextureToRT, RTToTexture"
        : "RTToTexture";

    // Whatever speaks OpenGL ES 3 has these.
    facts.hasEtc2 = facts.hasAlpha8 = facts.hasShadows = facts.hasInstancing = facts.hasImageEffects = true;
    facts.oddSizeSupport = "Full";
    return facts;
}

int64_t GraphicsFacts::TextureMemory()
{
    return GpuTexture::TotalBytes();
}

} // namespace Engine
