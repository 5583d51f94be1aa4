#pragma once

#include "services/cloud/records/UserRecords.h"

namespace KorvaneModules::KorvaneCloud::Api {

/// The player's settings as the web service keeps them.
struct UserSettingsDTO : ICloudDto {
    MaybeText Id;
    JsonTable PrivateSettings;
    /// Seen by other players.
    JsonTable PublicSettings;
    MaybeText UserId;
    /// A change names the version that it applies to.
    int32_t Version = 0;
};

struct UserSettingsParameters : ICloudDto {
    Ref<UserSettingsDTO> UserSettings;
};

struct UserSettingsPatchParameters : ICloudDto {
    int32_t Version = 0;
    /// By path in the document, as are those to unset.
    MaybeTable Set;
    MaybeTable Unset;
};

struct UserSettingsResult : ICloudDto {
    Ref<UserSettingsDTO> UserSettings;
    /// The oldest version of the game that may use the document.
    MaybeText MinCompatibleVersion;
};

struct FriendUserSettingsDTO : ICloudDto {
    MaybeText Id;
    MaybeText UserId;
    MaybeTable PublicSettings;
    int32_t Version = 0;
};

struct GetFriendsDataResult : ICloudDto {
    MaybeList<Ref<CloudUserDTO>> Friends;
    MaybeList<Ref<FriendUserSettingsDTO>> Settings;
};

} // namespace KorvaneModules::KorvaneCloud::Api
