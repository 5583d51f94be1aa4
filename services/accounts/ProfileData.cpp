/*
 * Ties the fields of a profile, its avatar and the avatar's features to their JSON keys, and holds
 * one shared empty object of each. The keys are part of the stored format: after a rename, data
 * saved earlier is no longer found under the new key.
 */
#include "services/accounts/ProfileData.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ProfileSynchronization {

const AvatarFeatures& AvatarFeatures::Null()
{
    static const AvatarFeatures null;
    return null;
}

void AvatarFeatures::Describe(TypeDescription<AvatarFeatures>& type)
{
    type.Json<&AvatarFeatures::Frame>("frame");
}

const Avatar& Avatar::Null()
{
    // Features holds an empty table here instead of being unset, so GetAvatarFeatures converts
    // that table and doesn't take its null branch.
    static const Avatar null{.Features = JsonTable()};
    return null;
}

void Avatar::Describe(TypeDescription<Avatar>& type)
{
    type.Json<&Avatar::Id>("_id").Json<&Avatar::Type>("type").Json<&Avatar::Features>("features");
}

const Ref<const ProfileData>& ProfileData::Null()
{
    static const Ref<const ProfileData> null = MakeRef<ProfileData>();
    return null;
}

void ProfileData::Describe(TypeDescription<ProfileData>& type)
{
    type.Json<&ProfileData::Id>("_id")
        .Json<&ProfileData::Name>("name")
        .Json<&ProfileData::Avatar>("avatar")
        .Json<&ProfileData::Country>("country")
        .Json<&ProfileData::UserId>("userId")
        .Json<&ProfileData::DeviceId>("deviceId")
        .Json<&ProfileData::PublicData>("publicData")
        .Json<&ProfileData::LastActiveAt>("lastActiveAt");
}

} // namespace KorvaneModules::ProfileSynchronization
