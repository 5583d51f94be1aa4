/*
 * Declares the access to the player's profile that the account and its flows share. It keeps no
 * profile itself: the caches are shared with the objects that it calls, so what they store is
 * visible here at once. Its own state is the event that follows a synchronisation.
 */
#pragma once

#include "services/accounts/internal/ProfileSynchronizer.h"

namespace KorvaneModules::ProfileSynchronization {

class ProfileAccess final : public IProfileAccess {
public:
    ProfileAccess(Ref<ProfileSynchronizer> synchronizer, Ref<ProfileCommands> commands, Ref<IProfileCache> localCache,
        Ref<IProfileCache> cloudCache);

    // Comes from the commands, where an update raises it and a creation does not.
    Event<>& ProfileUpdated() override { return commands->ProfileUpdated(); }
    bool HasValidLocalProfile() const override { return localCache->HasValidProfile(); }
    Ref<IProfile> GetLocalProfile() const override { return localCache->GetProfile(); }
    void ClearCachedCloudProfile() override;
    void ClearCache() override;
    Fibers::Routine EnsureProfileExists(Ref<ProfileBox> result) override;
    Fibers::Routine Synchronize(Ref<ProfileBox> result) override;
    Fibers::Routine SetProfileInformation(
        std::optional<std::string> profileName, std::optional<Avatar> avatar, Ref<ProfileRequestBox> result) override;
    Event<>& ProfileSynchronized() override { return profileSynchronized; }

private:
    // The outcome is the caller's, so that EnsureProfileExists can read afterwards why there is no
    // profile.
    Fibers::Routine SynchronizeAndTell(Ref<ProfileSynchronizer::Outcome> outcome, Ref<ProfileBox> result);

    const Ref<ProfileSynchronizer> synchronizer;
    const Ref<ProfileCommands> commands;
    const Ref<IProfileCache> localCache;
    const Ref<IProfileCache> cloudCache;
    Event<> profileSynchronized;
};

} // namespace KorvaneModules::ProfileSynchronization
