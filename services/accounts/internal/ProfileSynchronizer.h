#pragma once

#include "services/accounts/internal/ProfileCommands.h"
#include "services/sync/ICloudSynchronizable.h"

namespace KorvaneModules::ProfileSynchronization {

/// The part of the pass that keeps the profile in step. It leaves a player without a local profile alone.
class ProfileSynchronizer final : public CloudSynchronization::CloudSynchronizable<IProfile> {
public:
    struct Outcome {
        Ref<IProfile> profile = Profile::Null();
        /// The web service has said that this player has no profile. An exchange without an answer says no such thing.
        bool wasMissingInCloud = false;
    };

    ProfileSynchronizer(Ref<IPublicDataProvider> publicData, Ref<ProfileCommands> commands,
        Ref<IProfileCache> localCache, Ref<IProfileCache> cloudCache);

    CloudSynchronization::AuthenticationMode GetAuthenticationMode() const override;
    Fibers::Routine Synchronize(Ref<Result> result) override;
    void OnNewData(const Ref<IProfile>& profileFromCloud) override;

    /// Outside the pass, and also without a local profile: it then restores that of the cloud.
    Fibers::Routine SynchronizeAndApply(Ref<Outcome> outcome);

private:
    Fibers::Routine SynchronizeInternal(Ref<Outcome> outcome);
    const JsonTable& LatestPublicData() const;

    const Ref<IPublicDataProvider> publicData;
    const Ref<ProfileCommands> commands;
    const Ref<IProfileCache> localCache;
    const Ref<IProfileCache> cloudCache;
};

} // namespace KorvaneModules::ProfileSynchronization
