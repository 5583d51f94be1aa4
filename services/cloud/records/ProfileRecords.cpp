/*
 * Ties the records of player profiles and of the profile inbox to JSON keys, then adds them to a
 * type module. The avatar is shared: the update request, the profile and the sender of an inbox
 * item all hold one under "avatar". The inbox nests from the result to its items and from an item
 * to its sender.
 */
#include "services/cloud/records/ProfileRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<AvatarDTO>& type)
{
    type.Is<ICloudDto>().Json<&AvatarDTO::Type>("type").Json<&AvatarDTO::Value>("value").Json<&AvatarDTO::Features>(
        "features");
}

// Holds the three members that the game can set. The profile below has the same three keys, plus
// ids, country and the time of last activity.
static void Describe(TypeDescription<CreateOrUpdateProfileParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&CreateOrUpdateProfileParameters::UserName>("userName")
        .Json<&CreateOrUpdateProfileParameters::Avatar>("avatar")
        .Json<&CreateOrUpdateProfileParameters::PublicData>("publicData");
}

// Has three ids: its own under "_id", and those of the user and the device. The profile
// tournaments list their competitors with this same record.
static void Describe(TypeDescription<ProfileDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&ProfileDTO::Id>("_id")
        .Json<&ProfileDTO::UserName>("userName")
        .Json<&ProfileDTO::Country>("country")
        .Json<&ProfileDTO::PublicData>("publicData")
        .Json<&ProfileDTO::UserId>("userId")
        .Json<&ProfileDTO::DeviceId>("deviceId")
        .Json<&ProfileDTO::Avatar>("avatar")
        .Json<&ProfileDTO::LastActiveAt>("lastActiveAt");
}

static void Describe(TypeDescription<ProfileResult>& type)
{
    type.Is<ICloudDto>().Json<&ProfileResult::Profile>("profile");
}

static void Describe(TypeDescription<InboxGetResultSender>& type)
{
    type.Is<ICloudDto>().Json<&InboxGetResultSender::Avatar>("avatar").Json<&InboxGetResultSender::UserName>(
        "userName");
}

// An item's "_id" and the "inboxItemId" of InboxUseItemParameters are separate keys.
static void Describe(TypeDescription<InboxGetResultProfileInbox>& type)
{
    type.Is<ICloudDto>()
        .Json<&InboxGetResultProfileInbox::Id>("_id")
        .Json<&InboxGetResultProfileInbox::Type>("type")
        .Json<&InboxGetResultProfileInbox::Sender>("sender");
}

static void Describe(TypeDescription<InboxGetResult>& type)
{
    type.Is<ICloudDto>().Json<&InboxGetResult::ProfileInbox>("profileInbox");
}

static void Describe(TypeDescription<InboxUseItemParameters>& type)
{
    type.Is<ICloudDto>().Json<&InboxUseItemParameters::InboxItemId>("inboxItemId");
}

void RegisterProfileRecords(Engine::TypeModule& module)
{
    module.Add<AvatarDTO, CreateOrUpdateProfileParameters, ProfileDTO, ProfileResult, InboxGetResultSender,
        InboxGetResultProfileInbox, InboxGetResult, InboxUseItemParameters>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
