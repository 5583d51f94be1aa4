/*
 * Holds the current profile in two forms, one that lasts on the device and one for this run,
 * behind a shared rule for what counts as valid. Also keeps the public data that goes out with
 * profile requests, built on demand by a registered creator.
 */
#pragma once

#include "runtime/preferences/LocalStorageObject.h"
#include "services/accounts/IProfileAccess.h"

namespace KorvaneModules::ProfileSynchronization {

// An empty id means that there is no profile. GetProfile is dereferenced without a check, so an
// implementation must return Profile::Null() and not a null reference.
class IProfileCache {
public:
    virtual ~IProfileCache() = default;

    bool HasValidProfile() const { return !GetProfile()->Id().empty(); }
    virtual Ref<IProfile> GetProfile() const = 0;
    virtual void SetProfile(Ref<IProfile> profile) = 0;
    // Goes through SetProfile, so clearing the local cache also overwrites what is stored.
    void Clear() { SetProfile(Profile::Null()); }
};

/// The profile of this device. Each change is saved at once.
class LocalProfileCache final : public IProfileCache {
public:
    explicit LocalProfileCache(Ref<KorvanePrefs::ILocalStorageObject<ProfileData>> storage);

    Ref<IProfile> GetProfile() const override { return held; }
    void SetProfile(Ref<IProfile> profile) override;

private:
    const Ref<KorvanePrefs::ILocalStorageObject<ProfileData>> storage;
    // Must stay below storage: members are initialised in order of declaration, and this one is
    // loaded from it.
    Ref<IProfile> held;
};

/// What the web service has last said in this run.
class CloudProfileCache final : public IProfileCache {
public:
    Ref<IProfile> GetProfile() const override { return held; }
    void SetProfile(Ref<IProfile> profile) override { held = std::move(profile); }

private:
    Ref<IProfile> held = Profile::Null();
};

class PublicDataProvider final : public IPublicDataProvider {
public:
    void RegisterDataCreator(Ref<IPublicDataCreator> publicDataCreator) override
    {
        creator = std::move(publicDataCreator);
    }
    // Until a creator is registered the data is an empty table. Each call replaces the table, so a
    // reference from GetCachedData then shows the new content.
    void RecreateData() override { data = creator ? creator->Create() : JsonTable(); }
    const JsonTable& GetCachedData() const override { return data; }

private:
    Ref<IPublicDataCreator> creator;
    JsonTable data;
};

} // namespace KorvaneModules::ProfileSynchronization
