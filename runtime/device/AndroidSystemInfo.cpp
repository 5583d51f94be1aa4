#include "runtime/device/AndroidSystemInfo.h"

namespace KorvaneModules::SystemInfoHelperModule {

Engine::Ref<Engine::JavaObject> AndroidSystemInfo::Plugin()
{
    using Engine::Java;
    static Engine::KeptJavaObject plugin([] { return Java::New("dk.korvane.SystemInfo", Java::CurrentActivity()); });
    return plugin.Get();
}

bool AndroidSystemInfo::isPackageInstalled(const std::string& packageName)
{
    return Plugin()->Call("isPackageInstalled", packageName).To<bool>();
}

} // namespace KorvaneModules::SystemInfoHelperModule
