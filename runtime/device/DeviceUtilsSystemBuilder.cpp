#include "runtime/device/DeviceUtilsSystemBuilder.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::DeviceUtils {

void DeviceUtilsSystem::Describe(TypeDescription<DeviceUtilsSystem>& type)
{
    type.Is<Foundation::ISystem>();
}

void DeviceUtilsSystemBuilder::Describe(TypeDescription<DeviceUtilsSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::DeviceUtils
