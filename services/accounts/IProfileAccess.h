#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "services/accounts/Profile.h"

namespace KorvaneModules::ProfileSynchronization {

using ProfileBox = Fibers::EnumeratorResult<Ref<IProfile>>;
using ProfileRequestBox = Fibers::EnumeratorResult<ProfileRequestResult>;

/// The player's profile. Where there is none, or a routine fails, the answer is `Profile::Null`.
class IProfileAccess {
public:
    virtual ~IProfileAccess() = default;

    /// The web service has taken a change.
    virtual Event<>& ProfileUpdated() = 0;
    virtual bool HasValidLocalProfile() const = 0;
    virtual Ref<IProfile> GetLocalProfile() const = 0;
    /// The next synchronisation asks the web service again.
    virtual void ClearCachedCloudProfile() = 0;
    /// Forgets the local profile too.
    virtual void ClearCache() = 0;
    /// The local one; or else that of the web service; or else, if that says it has none, a new one made by chance.
    virtual Fibers::Routine EnsureProfileExists(Ref<ProfileBox> result) = 0;
    /// Takes over the profile of the web service, or gives it the local one if it has none.
    virtual Fibers::Routine Synchronize(Ref<ProfileBox> result) = 0;
    /// Changes the name, the avatar or both; what is handed in as none stays as it is. Without a local profile it
    /// creates one.
    virtual Fibers::Routine SetProfileInformation(
        std::optional<std::string> profileName, std::optional<Avatar> avatar, Ref<ProfileRequestBox> result) = 0;
    /// After each `Synchronize`, also one that has failed.
    virtual Event<>& ProfileSynchronized() = 0;
};

class IPublicDataCreator {
public:
    virtual ~IPublicDataCreator() = default;
    virtual JsonTable Create() = 0;
};

/// What the profile shows to other players: nothing, until a creator is registered.
class IPublicDataProvider {
public:
    virtual ~IPublicDataProvider() = default;
    /// In place of an earlier one.
    virtual void RegisterDataCreator(Ref<IPublicDataCreator> publicDataCreator) = 0;
    virtual void RecreateData() = 0;
    virtual const JsonTable& GetCachedData() const = 0;
};

} // namespace KorvaneModules::ProfileSynchronization
