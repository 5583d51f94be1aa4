/*
 * Joins the two profile caches, the synchronizer and the commands into the access that the account
 * uses. Reading goes to the local cache, while changes and synchronisation go through the web
 * service. Both ways to synchronise end in SynchronizeAndTell, which stores the result and then
 * raises the event.
 */
#include "services/accounts/internal/ProfileAccess.h"

namespace KorvaneModules::ProfileSynchronization {

using Fibers::Routine;

ProfileAccess::ProfileAccess(Ref<ProfileSynchronizer> synchronizer, Ref<ProfileCommands> commands,
    Ref<IProfileCache> localCache, Ref<IProfileCache> cloudCache)
    : synchronizer(std::move(synchronizer))
    , commands(std::move(commands))
    , localCache(std::move(localCache))
    , cloudCache(std::move(cloudCache))
{
}

void ProfileAccess::ClearCachedCloudProfile()
{
    cloudCache->Clear();
    // A request still waiting would otherwise fill the cache again with the profile of the player
    // who has gone.
    commands->DropAnswersUnderWay();
}

void ProfileAccess::ClearCache()
{
    localCache->Clear();
    ClearCachedCloudProfile();
}

Routine ProfileAccess::EnsureProfileExists(Ref<ProfileBox> result)
{
    // A valid local profile settles it without a request.
    if (HasValidLocalProfile()) {
        result->value = GetLocalProfile();
        co_return;
    }
    const auto outcome = MakeRef<ProfileSynchronizer::Outcome>();
    co_yield SynchronizeAndTell(outcome, result);
    // A default profile is created just when the cloud has reported that there is none. After
    // another failure the player may well have one, so nothing is created.
    if (HasValidLocalProfile() || !outcome->wasMissingInCloud)
        co_return;
    const auto created = MakeRef<ProfileRequestBox>();
    co_yield commands->CreateDefault(created);
    result->value = created->value.Profile;
}

Routine ProfileAccess::Synchronize(Ref<ProfileBox> result)
{
    return SynchronizeAndTell(MakeRef<ProfileSynchronizer::Outcome>(), std::move(result));
}

Routine ProfileAccess::SynchronizeAndTell(Ref<ProfileSynchronizer::Outcome> outcome, Ref<ProfileBox> result)
{
    co_yield synchronizer->SynchronizeAndApply(outcome);
    // Stored before the event, which is raised whether or not a profile was found.
    result->value = outcome->profile;
    profileSynchronized.Raise();
}

Routine ProfileAccess::SetProfileInformation(
    std::optional<std::string> profileName, std::optional<Avatar> avatar, Ref<ProfileRequestBox> result)
{
    // The local profile decides: without a valid one the web service is asked to create, not to
    // update.
    if (HasValidLocalProfile())
        co_yield commands->Update(profileName, avatar, result);
    else
        co_yield commands->Create(profileName, avatar, result);
}

} // namespace KorvaneModules::ProfileSynchronization
