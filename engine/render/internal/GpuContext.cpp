/*
 * Numbers graphics contexts upwards from 1, so that a stored number shows whether an object on the
 * card belongs to the current context.
 */
#include "engine/render/internal/GpuContext.h"

#include "engine/render/Material.h"

#include <GLES3/gl3.h>

namespace Engine {

namespace {

uint32_t currentContext = 0;
uint32_t lastContext = 0;

} // namespace

void SetBlending(Blending blending)
{
    const GLenum kept = blending == Blending::Additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA;
    // Alpha adds up as coverage: 0.5 over 0.5 gives 0.5 + 0.5 * 0.5 = 0.75.
    glBlendFuncSeparate(GL_SRC_ALPHA, kept, GL_ONE, kept);
}

GpuContext::GpuContext()
{
    currentContext = ++lastContext;
}

GpuContext::~GpuContext()
{
    currentContext = 0;
}

uint32_t GpuContext::Current()
{
    return currentContext;
}

} // namespace Engine
