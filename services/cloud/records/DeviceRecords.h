#pragma once

#include "services/cloud/ICloudDto.h"

namespace KorvaneModules::KorvaneCloud::Api {

/// The device as the game sees it.
struct LocalDeviceInfoDTO : ICloudDto {
    MaybeText Uid;
    MaybeText Type;
    MaybeText Store;
    MaybeText SystemLanguage;
    MaybeText SystemTimezone;
    bool PushEnabled = false;
    /// The player's id at the push service.
    MaybeText GameThriveId;
    MaybeText PushNotificationToken;
};

struct CreateOrUpdateDeviceParameters : ICloudDto {
    Ref<LocalDeviceInfoDTO> Device;
};

/// The device as the service keeps it.
struct CloudDeviceDTO : ICloudDto {
    MaybeText Id;
    /// The game takes it from a header instead.
    MaybeText InstallId;
    MaybeText PlayerId;
    bool PushEnabled = false;
    MaybeText CountryCode;
};

struct CreateOrUpdateDeviceResult : ICloudDto {
    Ref<CloudDeviceDTO> Device;
};

} // namespace KorvaneModules::KorvaneCloud::Api
