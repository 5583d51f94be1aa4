#include "engine/render/internal/GpuContext.h"

namespace Engine {

namespace {

uint32_t currentContext = 0;
uint32_t lastContext = 0;

} // namespace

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
