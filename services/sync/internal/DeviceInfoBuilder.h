#pragma once

#include "runtime/device/ISystemInfo.h"
#include "services/cloud/records/DeviceRecords.h"
#include "services/misc/IPushNotification.h"
#include "services/sync/IDeviceRegistrator.h"

namespace KorvaneModules::DeviceSynchronization {

/// The facts with which the device registers.
class DeviceInfoBuilder {
public:
    DeviceInfoBuilder(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<IDeviceCache> deviceCache,
        Ref<PushNotifications::IPushNotification> pushNotification);

    Ref<KorvaneCloud::Api::LocalDeviceInfoDTO> BuildDeviceInfo() const;
    std::string GetDeviceUid() const { return systemInfo->GetDeviceId(); }

private:
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    Ref<IDeviceCache> deviceCache;
    Ref<PushNotifications::IPushNotification> pushNotification;
};

class DeviceInfoHashBuilder {
public:
    /// It is stored: whoever changes how it is made has every device register again.
    static std::string BuildHash(const KorvaneCloud::Api::LocalDeviceInfoDTO& info);
};

} // namespace KorvaneModules::DeviceSynchronization
