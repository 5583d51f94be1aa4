/*
 * Tells the type system which interfaces the null console and the console's system and builder
 * implement, and that the builder is constructed with an IRuntimeConsole under the name
 * "runtimeConsole".
 */
#include "runtime/console/RuntimeConsole.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::RuntimeConsole {

void NullRuntimeConsole::Describe(TypeDescription<NullRuntimeConsole>& type)
{
    type.Is<IRuntimeConsole>();
}

void RuntimeConsoleSystemBuilder::System::Describe(TypeDescription<System>& type)
{
    type.Is<Foundation::ISystem>();
}

void RuntimeConsoleSystemBuilder::Describe(TypeDescription<RuntimeConsoleSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<IRuntimeConsole>("runtimeConsole");
}

} // namespace KorvaneModules::RuntimeConsole
