#pragma once

#include "services/cloud/ICloudDto.h"

namespace KorvaneModules::KorvaneCloud::Api {

struct AvatarDTO : ICloudDto {
    MaybeText Type;
    MaybeText Value;
    MaybeTable Features;
};

struct CreateOrUpdateProfileParameters : ICloudDto {
    MaybeText UserName;
    Ref<AvatarDTO> Avatar;
    MaybeTable PublicData;
};

struct ProfileDTO : ICloudDto {
    /// Without one, or with an empty one, the profile doesn't exist.
    MaybeText Id;
    MaybeText UserName;
    MaybeText Country;
    MaybeTable PublicData;
    MaybeText UserId;
    MaybeText DeviceId;
    Ref<AvatarDTO> Avatar;
    MaybeText LastActiveAt;
};

struct ProfileResult : ICloudDto {
    Ref<ProfileDTO> Profile;
};

struct InboxGetResultSender : ICloudDto {
    Ref<AvatarDTO> Avatar;
    MaybeText UserName;
};

struct InboxGetResultProfileInbox : ICloudDto {
    MaybeText Id;
    MaybeText Type;
    Ref<InboxGetResultSender> Sender;
};

struct InboxGetResult : ICloudDto {
    MaybeList<Ref<InboxGetResultProfileInbox>> ProfileInbox;
};

struct InboxUseItemParameters : ICloudDto {
    MaybeText InboxItemId;
};

} // namespace KorvaneModules::KorvaneCloud::Api
