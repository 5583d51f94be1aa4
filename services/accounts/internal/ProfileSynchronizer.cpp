/*
 * Brings the player's profile in the cloud and the local one into step. Both entry points run
 * SynchronizeInternal, which asks for the cloud's profile if its cache has none, then updates it
 * or creates one from the local profile. What the cloud cache holds afterwards is the outcome.
 * OnNewData writes that to the local cache with fresh public data; SynchronizeAndApply calls it
 * itself, while Synchronize only hands the profile back.
 */
#include "services/accounts/internal/ProfileSynchronizer.h"

#include "runtime/json/HashtableDifference.h"

namespace KorvaneModules::ProfileSynchronization {

using Fibers::Routine;

ProfileSynchronizer::ProfileSynchronizer(Ref<IPublicDataProvider> publicData, Ref<ProfileCommands> commands,
    Ref<IProfileCache> localCache, Ref<IProfileCache> cloudCache)
    : publicData(std::move(publicData))
    , commands(std::move(commands))
    , localCache(std::move(localCache))
    , cloudCache(std::move(cloudCache))
{
}

CloudSynchronization::AuthenticationMode ProfileSynchronizer::GetAuthenticationMode() const
{
    return CloudSynchronization::AuthenticationMode::Device;
}

Routine ProfileSynchronizer::Synchronize(Ref<Result> result)
{
    if (!localCache->HasValidProfile())
        co_return;
    const auto outcome = MakeRef<Outcome>();
    co_yield SynchronizeInternal(outcome);
    result->value = outcome->profile;
}

Routine ProfileSynchronizer::SynchronizeAndApply(Ref<Outcome> outcome)
{
    co_yield SynchronizeInternal(outcome);
    OnNewData(outcome->profile);
}

Routine ProfileSynchronizer::SynchronizeInternal(Ref<Outcome> outcome)
{
    const auto answer = MakeRef<ProfileRequestBox>();
    if (!cloudCache->HasValidProfile()) {
        co_yield commands->Get(answer);
        if (!cloudCache->HasValidProfile()) // What has come in meanwhile is newer.
            cloudCache->SetProfile(answer->value.Profile);
        // Judged after the cache was filled: a success that leaves no valid profile means there is
        // none. A failed request leaves this false, so it can't lead to Create.
        outcome->wasMissingInCloud = answer->value.WasSuccessful() && !cloudCache->HasValidProfile();
    }

    // Asked again because Get may just have filled the cache.
    if (cloudCache->HasValidProfile()) {
        const Ref<IProfile> inCloud = cloudCache->GetProfile();
        if (Korvane::HashtableDifference::AnyDifference(inCloud->PublicData(), LatestPublicData()))
            co_yield commands->Update(std::nullopt, std::nullopt, answer);
    } else if (outcome->wasMissingInCloud && localCache->HasValidProfile()) {
        const Ref<IProfile> local = localCache->GetProfile();
        co_yield commands->Create(local->Name(), local->GetAvatar(), answer);
    }
    // Taken from the cache and not from the answer, so a failed Update still yields the profile
    // known before.
    outcome->profile = cloudCache->GetProfile();
}

void ProfileSynchronizer::OnNewData(const Ref<IProfile>& profileFromCloud)
{
    // A pass holds its result for as long as a level takes: the player may have renamed it, or be another by now.
    const bool isCurrent = cloudCache->HasValidProfile() && profileFromCloud == cloudCache->GetProfile();
    const Ref<IProfile> profile = isCurrent ? profileFromCloud : localCache->GetProfile();
    if (profile == Profile::Null())
        return;
    // A copy, so that the profile held by the cloud cache keeps its own public data.
    const auto data = MakeRef<ProfileData>(*profile->GetProfileData());
    data->PublicData = LatestPublicData();
    localCache->SetProfile(MakeRef<Profile>(data));
}

const JsonTable& ProfileSynchronizer::LatestPublicData() const
{
    publicData->RecreateData();
    return publicData->GetCachedData();
}

} // namespace KorvaneModules::ProfileSynchronization
