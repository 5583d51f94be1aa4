#include "boot/GameTypes.h"

#include "engine/EngineTypes.h"
#include "engine/core/TypeModule.h"
#include "engine/core/Types.h"
#include "fibers/FiberTypes.h"

void RegisterGameTypes()
{
    using Engine::Types;

    Engine::RegisterEngineTypes(Types::AddModule("Engine"));
    Fibers::RegisterFiberTypes(Types::AddModule("com.vudaradidave.fibers"));
}
