#pragma once

#include "engine/text/NumberText.h"
#include "foundation/EngineNames.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Where requests go, and who sends them.
struct CloudRequestConfiguration {
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    /// The address that the paths follow.
    std::string Host;
    std::string SharedGameSecret;

    std::string PackageName() const { return systemInfo->GetPackageName(); }
    int32_t VersionCode() const { return Engine::NumberText::ParseInt32(systemInfo->GetVersionCode()).value_or(0); }
    std::string VersionName() const { return systemInfo->GetVersionName(); }
    std::string DeviceUid() const { return systemInfo->GetDeviceId(); }
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
