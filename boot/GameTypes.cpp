#include "boot/GameTypes.h"

#include "engine/EngineTypes.h"
#include "engine/core/TypeModule.h"
#include "engine/core/Types.h"

void RegisterGameTypes()
{
    using Engine::Types;

    Engine::RegisterEngineTypes(Types::AddModule("Engine"));
}
