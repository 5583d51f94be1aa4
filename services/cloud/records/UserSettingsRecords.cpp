#include "services/cloud/records/UserSettingsRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<UserSettingsDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSettingsDTO::Id>("_id")
        .Json<&UserSettingsDTO::PrivateSettings>("privateSettings")
        .Json<&UserSettingsDTO::PublicSettings>("publicSettings")
        .Json<&UserSettingsDTO::UserId>("userId")
        .Json<&UserSettingsDTO::Version>("version");
}

static void Describe(TypeDescription<UserSettingsParameters>& type)
{
    type.Is<ICloudDto>().Json<&UserSettingsParameters::UserSettings>("userSettings");
}

static void Describe(TypeDescription<UserSettingsPatchParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSettingsPatchParameters::Version>("version")
        .Json<&UserSettingsPatchParameters::Set>("set")
        .Json<&UserSettingsPatchParameters::Unset>("unset");
}

static void Describe(TypeDescription<UserSettingsResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSettingsResult::UserSettings>("userSettings")
        .Json<&UserSettingsResult::MinCompatibleVersion>("minCompatibleVersion");
}

static void Describe(TypeDescription<FriendUserSettingsDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&FriendUserSettingsDTO::Id>("_id")
        .Json<&FriendUserSettingsDTO::UserId>("userId")
        .Json<&FriendUserSettingsDTO::PublicSettings>("publicSettings")
        .Json<&FriendUserSettingsDTO::Version>("version");
}

static void Describe(TypeDescription<GetFriendsDataResult>& type)
{
    type.Is<ICloudDto>().Json<&GetFriendsDataResult::Friends>("friends").Json<&GetFriendsDataResult::Settings>(
        "settings");
}

void RegisterUserSettingsRecords(Engine::TypeModule& module)
{
    module.Add<UserSettingsDTO, UserSettingsParameters, UserSettingsPatchParameters, UserSettingsResult,
        FriendUserSettingsDTO, GetFriendsDataResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
