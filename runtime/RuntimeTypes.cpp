/*
 * Adds one type module per package and passes each straight to the function that fills it with
 * types. A new package needs a line here with its name and its function, and a declaration of that
 * function in the header.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/Types.h"

using Engine::Types;

void RegisterRuntimeTypes()
{
    RegisterConstantTypes(Types::AddModule("com.vudaradidave.build-support"));
    RegisterLifeCycleTypes(Types::AddModule("com.vudaradidave.application-lifecycle"));
    KorvaneModules::RuntimeTools::RegisterRuntimeToolsTypes(Types::AddModule("com.vudaradidave.runtime-tools"));
    KorvaneModules::RuntimeConsole::RegisterConsoleTypes(Types::AddModule("com.vudaradidave.runtime-console"));
    KorvaneModules::Skeletal::RegisterSkeletalTypes(Types::AddModule("com.vudaradidave.skeletal"));
    RegisterDeviceTypes(Types::AddModule("com.vudaradidave.device"));
    KorvaneModules::AppStoreLauncher::RegisterStoreLauncherTypes(
        Types::AddModule("com.vudaradidave.app-store-launcher"));
    RegisterConfigurationTypes(Types::AddModule("com.vudaradidave.configuration"));
}
