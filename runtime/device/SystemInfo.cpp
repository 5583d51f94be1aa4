/*
 * Wires the Android sources into the version reader when a SystemInfo is made, and registers the
 * class as an `ISystemInfo`.
 */
#include "runtime/device/SystemInfo.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::SystemInfoHelperModule {

SystemInfo::SystemInfo()
    : operatingSystemVersion(MakeRef<OperatingSystemVersion>(MakeRef<Platform>(), MakeRef<EngineSystemInfo>()))
{
}

void SystemInfo::Describe(TypeDescription<SystemInfo>& type)
{
    type.Is<ISystemInfo>();
}

} // namespace KorvaneModules::SystemInfoHelperModule
