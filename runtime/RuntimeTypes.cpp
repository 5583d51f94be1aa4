#include "runtime/RuntimeTypes.h"

#include "engine/types/Types.h"
#include "runtime/configuration/ConfigurationTypes.h"
#include "runtime/console/ConsoleTypes.h"
#include "runtime/constants/ConstantTypes.h"
#include "runtime/device/DeviceTypes.h"
#include "runtime/lifecycle/LifeCycleTypes.h"
#include "runtime/skeletal/SkeletalTypes.h"
#include "runtime/stores/StoreLauncherTypes.h"
#include "runtime/tools/RuntimeToolsTypes.h"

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
