#pragma once

#include "analytics/events/IAnalytics.h"
#include "services/accounts/DefaultProfileData.h"
#include "services/accounts/internal/ProfileCaches.h"
#include "services/accounts/internal/ProfileCloud.h"

namespace KorvaneModules::ProfileSynchronization {

/// The requests for the profile with what follows from them: a profile that the web service has made or changed goes
/// into both caches and is reported. Any other answer changes nothing.
class ProfileCommands {
public:
    /// `defaults` may be none.
    ProfileCommands(ProfileCloud cloud, Ref<IProfileCache> localCache, Ref<IProfileCache> cloudCache,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<IDefaultProfileFactory> defaults);

    Event<>& ProfileUpdated() { return profileUpdated; }

    Fibers::Routine Get(const Ref<ProfileRequestBox>& result) const;
    Fibers::Routine Create(
        std::optional<std::string> profileName, std::optional<Avatar> profileAvatar, Ref<ProfileRequestBox> result);
    /// Fails without a request when there is no name or no avatar to pick.
    Fibers::Routine CreateDefault(Ref<ProfileRequestBox> result);
    Fibers::Routine Update(
        std::optional<std::string> profileName, std::optional<Avatar> profileAvatar, Ref<ProfileRequestBox> result);

    /// The profile's owner has changed: the requests that are under way fail, whatever they are answered.
    void DropAnswersUnderWay() { ++ownerNumber; }

private:
    Fibers::Routine AskForOwner(Fibers::Routine request, Ref<ProfileRequestBox> result) const;
    void Keep(const Ref<IProfile>& profile) const;

    const ProfileCloud cloud;
    const Ref<IProfileCache> localCache;
    const Ref<IProfileCache> cloudCache;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<IDefaultProfileFactory> defaults;
    int32_t ownerNumber = 0;
    Event<> profileUpdated;
};

} // namespace KorvaneModules::ProfileSynchronization
