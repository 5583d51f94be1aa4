#include "services/accounts/internal/ProfileCommands.h"

#include "services/accounts/AccountAnalyticsEvents.h"

namespace KorvaneModules::ProfileSynchronization {

using Fibers::Routine;

ProfileCommands::ProfileCommands(ProfileCloud cloud, Ref<IProfileCache> localCache, Ref<IProfileCache> cloudCache,
    Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<IDefaultProfileFactory> defaults)
    : cloud(std::move(cloud))
    , localCache(std::move(localCache))
    , cloudCache(std::move(cloudCache))
    , analytics(std::move(analytics))
    , defaults(std::move(defaults))
{
}

Routine ProfileCommands::Create(
    std::optional<std::string> profileName, std::optional<Avatar> profileAvatar, Ref<ProfileRequestBox> result)
{
    co_yield cloud.CreateProfile(profileName, profileAvatar, result);
    const Ref<IProfile> profile = result->value.Profile;
    if (profile == Profile::Null())
        co_return;
    Keep(profile);
    analytics->LogEvent(MakeRef<Analytics::ProfileCreatedEvent>(profile->Id(), profile->GetAvatar().Type));
}

Routine ProfileCommands::CreateDefault(Ref<ProfileRequestBox> result)
{
    const std::optional<std::string> name = defaults ? defaults->GetDefaultProfileName() : std::nullopt;
    const std::optional<Avatar> avatar = defaults ? defaults->GetDefaultProfileAvatar() : std::nullopt;
    if (name && avatar) {
        co_yield Create(name, avatar, result);
        co_return;
    }
    result->value = {.ReturnCode = static_cast<int32_t>(KorvaneCloud::RequestManagement::ReturnCode::UnexpectedError),
        .ErrorInfo = "DefaultProfileData is missing, or has no names or no avatars"};
}

Routine ProfileCommands::Update(
    std::optional<std::string> profileName, std::optional<Avatar> profileAvatar, Ref<ProfileRequestBox> result)
{
    co_yield cloud.UpdateProfile(profileName, profileAvatar, result);
    const Ref<IProfile> profile = result->value.Profile;
    if (profile == Profile::Null())
        co_return;
    Keep(profile);
    analytics->LogEvent(MakeRef<Analytics::ProfileEditedEvent>(profile->Id(), profile->GetAvatar().Type));
    profileUpdated.Raise();
}

void ProfileCommands::Keep(const Ref<IProfile>& profile) const
{
    localCache->SetProfile(profile);
    cloudCache->SetProfile(profile);
}

} // namespace KorvaneModules::ProfileSynchronization
