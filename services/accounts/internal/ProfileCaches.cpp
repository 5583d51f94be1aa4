/*
 * Loads the device's profile from storage at construction and writes it back on each change.
 */
#include "services/accounts/internal/ProfileCaches.h"

namespace KorvaneModules::ProfileSynchronization {

// The parameter has been moved from by the time held is set, hence this->storage. A stored profile
// without an id is replaced by the null profile, in storage too.
LocalProfileCache::LocalProfileCache(Ref<KorvanePrefs::ILocalStorageObject<ProfileData>> storage)
    : storage(std::move(storage))
    , held(MakeRef<Profile>(this->storage->Load()))
{
    if (!HasValidProfile())
        Clear();
}

void LocalProfileCache::SetProfile(Ref<IProfile> profile)
{
    held = std::move(profile);
    storage->Save(*held->GetProfileData());
}

} // namespace KorvaneModules::ProfileSynchronization
