#include "engine/render/internal/DebugShapes.h"

namespace Engine {

namespace {

DebugShapes* current = nullptr;

} // namespace

DebugShapes::DebugShapes()
{
    current = this;
}

DebugShapes::~DebugShapes()
{
    current = nullptr;
}

DebugShapes* DebugShapes::Current()
{
    return current;
}

void DebugShapes::Clear()
{
    inWorld.clear();
    onScreen.clear();
    texts.clear();
}

} // namespace Engine
