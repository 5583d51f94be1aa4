/*
 * Declares the web service's side of the profile, which neither caches nor reports anything. A
 * method returns a routine that the caller has to run; the box is filled once that has finished.
 */
#pragma once

#include "services/accounts/IProfileAccess.h"
#include "services/cloud/IRequestFactory.h"

namespace KorvaneModules::ProfileSynchronization {

/// The three requests for the profile. What it sends always carries the public data of that moment.
class ProfileCloud {
public:
    ProfileCloud(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory, Ref<IPublicDataProvider> publicData);

    Fibers::Routine GetProfile(const Ref<ProfileRequestBox>& result) const;
    Fibers::Routine CreateProfile(const std::optional<std::string>& profileName,
        const std::optional<Avatar>& profileAvatar, const Ref<ProfileRequestBox>& result) const;
    Fibers::Routine UpdateProfile(const std::optional<std::string>& profileName,
        const std::optional<Avatar>& profileAvatar, const Ref<ProfileRequestBox>& result) const;

private:
    // Shared by creation and update, which send the same fields. Recreates the public data as a
    // side effect.
    Ref<KorvaneCloud::Api::CreateOrUpdateProfileParameters> MakeParameters(
        const std::optional<std::string>& profileName, const std::optional<Avatar>& profileAvatar) const;

    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<IPublicDataProvider> publicData;
};

} // namespace KorvaneModules::ProfileSynchronization
