/*
 * Builds a system whose console is the null one, and describes system and builder to the type
 * registry.
 */
#include "runtime/console/DebugConsole.h"

#include "engine/types/TypeDescription.h"

using namespace KorvaneModules;

void DebugConsoleSystem::Describe(Engine::TypeDescription<DebugConsoleSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&DebugConsoleSystem::runtimeConsole>("runtimeConsole");
}

Engine::Ref<Foundation::ISystem> DebugConsoleSystemBuilder::Build()
{
    auto system = MakeRef<DebugConsoleSystem>();
    system->runtimeConsole = MakeRef<RuntimeConsole::NullRuntimeConsole>();
    return system;
}

void DebugConsoleSystemBuilder::Describe(Engine::TypeDescription<DebugConsoleSystemBuilder>& type)
{
    // Names the constructor's two parameters in their order; the constructor takes them but keeps
    // neither.
    type.Is<Foundation::ISystemBuilder>().Built<ICameraFade, IInput>("cameraFade", "input");
}
