/*
 * Builds the system that hands out `ISystemInfo`, along with a scene object that listens for the
 * game's return to the foreground. The two don't know each other: the listener calls the static
 * SystemInfoHelper, whose answers SystemInfo passes on.
 */
#include "runtime/device/SystemInfoHelperSystemBuilder.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "runtime/device/SystemInfo.h"

namespace KorvaneModules::SystemInfoHelperModule {

void SystemInfoNativeListener::Paused(bool paused)
{
    // Going to the background is ignored; only the return can bring changed settings.
    if (!paused)
        SystemInfoHelper::Update();
}

void SystemInfoNativeListener::Describe(TypeDescription<SystemInfoNativeListener>& type)
{
    type.Is<Component>();
}

void SystemInfoSystem::Describe(TypeDescription<SystemInfoSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&SystemInfoSystem::systemInfo>("systemInfo");
}

Ref<Foundation::ISystem> SystemInfoHelperSystemBuilder::Build()
{
    auto system = MakeRef<SystemInfoSystem>();
    system->systemInfo = MakeRef<SystemInfo>();
    // Each call of Build adds one more listener, and with it one more update per return.
    Engine::Scene::Create("SystemInfoNativeListener").AddComponent<SystemInfoNativeListener>();
    return system;
}

void SystemInfoHelperSystemBuilder::Describe(TypeDescription<SystemInfoHelperSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::SystemInfoHelperModule
