/*
 * Collects the facts a device registers with and turns them into a hash. The registrator compares
 * that hash with the stored one to see whether the facts have changed since the last registration.
 */
#include "services/sync/internal/DeviceInfoBuilder.h"

#include "engine/device/DeviceFacts.h"
#include "engine/text/Hashes.h"

namespace KorvaneModules::DeviceSynchronization {

using KorvaneCloud::Api::LocalDeviceInfoDTO;

DeviceInfoBuilder::DeviceInfoBuilder(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<IDeviceCache> deviceCache,
    Ref<PushNotifications::IPushNotification> pushNotification)
    : systemInfo(std::move(systemInfo))
    , deviceCache(std::move(deviceCache))
    , pushNotification(std::move(pushNotification))
{
}

Ref<LocalDeviceInfoDTO> DeviceInfoBuilder::BuildDeviceInfo() const
{
    auto info = MakeRef<LocalDeviceInfoDTO>();
    info->Uid = GetDeviceUid();
    info->Type = systemInfo->GetDeviceType();
    info->Store = systemInfo->GetStore();
    info->SystemLanguage = Engine::NameOf(Engine::DeviceFacts::Current().language);
    // Without a cached device push counts as enabled. Otherwise the cached value is sent back, so
    // a stored false stays false.
    info->PushEnabled = !deviceCache->HasValidDevice() || deviceCache->GetDevice()->PushEnabled;
    info->GameThriveId = pushNotification->GetPlayerId();
    return info;
}

std::string DeviceInfoHashBuilder::BuildHash(const LocalDeviceInfoDTO& info)
{
    // The order and spelling are part of the hash, and a missing field adds nothing. Uid u1, type
    // phone, store s, language English, push on and no id give "u1phonesEnglishTrue2".
    return Engine::Hashes::Of(Engine::HashKind::Sha1,
        info.Uid.value_or("") + info.Type.value_or("") + info.Store.value_or("") + info.SystemLanguage.value_or("")
            + (info.PushEnabled ? "True" : "False") + info.GameThriveId.value_or("") + "2");
}

} // namespace KorvaneModules::DeviceSynchronization
