#pragma once

#include "services/cloud/ICloudDto.h"

namespace KorvaneModules::KorvaneCloud::Api {

/// The external account that has signed in.
struct UserInformationDTO : ICloudDto {
    MaybeText AccessToken;
    MaybeText ExternalId;
    MaybeText PreviousExternalId;
    MaybeText MigrateFromExternalId;
    MaybeList<std::string> FriendIds;
    MaybeText DisplayName;
    std::optional<bool> PushEnabled;
    MaybeText AccountType;
};

struct CreateOrUpdateUserParameters : ICloudDto {
    Ref<UserInformationDTO> User;
};

struct BasicCloudUserDTO : ICloudDto {
    MaybeText ExternalId;
    MaybeText Id;
    MaybeText DisplayName;
    MaybeText AccountType;
};

struct CloudUserDTO : BasicCloudUserDTO {
    /// A part of the key that signs the user's requests.
    MaybeText AuthSecret;
    bool PushEnabled = false;
};

struct CreateOrUpdateUserResult : ICloudDto {
    Ref<CloudUserDTO> User;
};

struct UserDeleteParameters : ICloudDto {
    MaybeText UserId;
};

} // namespace KorvaneModules::KorvaneCloud::Api
