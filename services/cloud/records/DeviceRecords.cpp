/*
 * Ties the device records to JSON keys and adds them to a type module. The request wraps the
 * game's view of the device and the result wraps the service's view, both under the key "device".
 * The two views are separate types with their own key lists, and "pushEnabled" is the one key they
 * share.
 */
#include "services/cloud/records/DeviceRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<LocalDeviceInfoDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&LocalDeviceInfoDTO::Uid>("uid")
        .Json<&LocalDeviceInfoDTO::Type>("type")
        .Json<&LocalDeviceInfoDTO::Store>("store")
        .Json<&LocalDeviceInfoDTO::SystemLanguage>("systemLanguage")
        .Json<&LocalDeviceInfoDTO::SystemTimezone>("systemTimezone")
        .Json<&LocalDeviceInfoDTO::PushEnabled>("pushEnabled")
        .Json<&LocalDeviceInfoDTO::GameThriveId>("gameThriveId")
        .Json<&LocalDeviceInfoDTO::PushNotificationToken>("pushNotificationToken");
}

static void Describe(TypeDescription<CreateOrUpdateDeviceParameters>& type)
{
    type.Is<ICloudDto>().Json<&CreateOrUpdateDeviceParameters::Device>("device");
}

// The key is spelled out beside the member, so the two may differ: Id goes under "_id", with the
// underscore.
static void Describe(TypeDescription<CloudDeviceDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&CloudDeviceDTO::Id>("_id")
        .Json<&CloudDeviceDTO::InstallId>("installId")
        .Json<&CloudDeviceDTO::PlayerId>("playerId")
        .Json<&CloudDeviceDTO::PushEnabled>("pushEnabled")
        .Json<&CloudDeviceDTO::CountryCode>("countryCode");
}

// The key matches the request's, but the record under it is a CloudDeviceDTO.
static void Describe(TypeDescription<CreateOrUpdateDeviceResult>& type)
{
    type.Is<ICloudDto>().Json<&CreateOrUpdateDeviceResult::Device>("device");
}

void RegisterDeviceRecords(Engine::TypeModule& module)
{
    module.Add<LocalDeviceInfoDTO, CreateOrUpdateDeviceParameters, CloudDeviceDTO, CreateOrUpdateDeviceResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
