/*
 * Runs the profile requests and decides what becomes of their answers. Each request passes through
 * AskForOwner, which discards an answer if the player has changed while it was under way. A
 * created or edited profile goes into both caches and is then reported to analytics; a fetched one
 * is just handed to the caller. Updates also raise an event for the game.
 */
#include "services/accounts/internal/ProfileCommands.h"

#include "services/accounts/AccountAnalyticsEvents.h"

namespace KorvaneModules::ProfileSynchronization {

using Fibers::Routine;

namespace {

// Gives a failure found on the device the same shape as one from the web service, so that callers
// handle both alike.
ProfileRequestResult FailureFor(std::string reason)
{
    return {.ReturnCode = static_cast<int32_t>(KorvaneCloud::RequestManagement::ReturnCode::UnexpectedError),
        .ErrorInfo = std::move(reason)};
}

} // namespace

ProfileCommands::ProfileCommands(ProfileCloud cloud, Ref<IProfileCache> localCache, Ref<IProfileCache> cloudCache,
    Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<IDefaultProfileFactory> defaults)
    : cloud(std::move(cloud))
    , localCache(std::move(localCache))
    , cloudCache(std::move(cloudCache))
    , analytics(std::move(analytics))
    , defaults(std::move(defaults))
{
}

Routine ProfileCommands::Get(const Ref<ProfileRequestBox>& result) const
{
    return AskForOwner(cloud.GetProfile(result), result);
}

Routine ProfileCommands::Create(
    std::optional<std::string> profileName, std::optional<Avatar> profileAvatar, Ref<ProfileRequestBox> result)
{
    co_yield AskForOwner(cloud.CreateProfile(profileName, profileAvatar, result), result);
    const Ref<IProfile> profile = result->value.Profile;
    // Without a profile to keep, both caches stay as they are and no event is logged; the reason
    // is in the result.
    if (profile == Profile::Null())
        co_return;
    Keep(profile);
    analytics->LogEvent(MakeRef<Analytics::ProfileCreatedEvent>(profile->Id(), profile->GetAvatar().Type));
}

Routine ProfileCommands::CreateDefault(Ref<ProfileRequestBox> result)
{
    // The factory is optional. Without it, or when it lacks a name or an avatar, no request is
    // sent and the result tells of a failure.
    const std::optional<std::string> name = defaults ? defaults->GetDefaultProfileName() : std::nullopt;
    const std::optional<Avatar> avatar = defaults ? defaults->GetDefaultProfileAvatar() : std::nullopt;
    if (name && avatar) {
        co_yield Create(name, avatar, result);
        co_return;
    }
    result->value = FailureFor("DefaultProfileData is missing, or has no names or no avatars");
}

Routine ProfileCommands::Update(
    std::optional<std::string> profileName, std::optional<Avatar> profileAvatar, Ref<ProfileRequestBox> result)
{
    co_yield AskForOwner(cloud.UpdateProfile(profileName, profileAvatar, result), result);
    const Ref<IProfile> profile = result->value.Profile;
    if (profile == Profile::Null())
        co_return;
    Keep(profile);
    analytics->LogEvent(MakeRef<Analytics::ProfileEditedEvent>(profile->Id(), profile->GetAvatar().Type));
    // Raised after both caches hold the new profile, so a listener that reads them sees the
    // change.
    profileUpdated.Raise();
}

// Compares the owner's number before and after the wait. If it was 3 at the start and a logout has
// made it 4, the answer belongs to someone else: the whole result, a successful one too, is
// replaced by a failure, and Create and Update then keep nothing.
Routine ProfileCommands::AskForOwner(Routine request, Ref<ProfileRequestBox> result) const
{
    // A copy has to be taken before the wait, as the member may change during it.
    const int32_t askedFor = ownerNumber;
    co_yield std::move(request);
    if (ownerNumber != askedFor)
        result->value = FailureFor("The player has logged in or out meanwhile");
}

void ProfileCommands::Keep(const Ref<IProfile>& profile) const
{
    // Both caches get the same object, so after a change the device and the last word of the web
    // service agree.
    localCache->SetProfile(profile);
    cloudCache->SetProfile(profile);
}

} // namespace KorvaneModules::ProfileSynchronization
