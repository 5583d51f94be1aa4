#pragma once

#include "services/settings/IUserSettingsCloudSynchronizer.h"
#include "services/settings/internal/CompatibilityHandler.h"
#include "services/settings/internal/RequestRunners.h"
#include "services/settings/internal/UserSettingsSelector.h"
#include "services/sync/ICloudSynchronizable.h"

namespace KorvaneModules::UserSettings {

/// A synchronisation does one thing: it sends the local changes, or downloads the document for the first time, or once
/// more in a new session or when the answer to a change got lost; after that it sends what is still to change. When the
/// changes are refused, the session's download isn't put off any longer. Who asks while one is under way waits for its
/// end, and gets false. The store owns it; so it is made first, and learns of the store afterwards.
class UserSettingsCloudSynchronizer final : public IUserSettingsCloudSynchronizer {
public:
    struct Dependencies {
        Ref<PatchRequestRunner> patchRequestRunner;
        Ref<CreateRequestRunner> createRequestRunner;
        Ref<GetRequestRunner> getRequestRunner;
        IDataMerger* dataMerger = nullptr;
        Ref<ISynchronizationBlocker> synchronizationBlocker;
        Ref<UserStore> userStore;
        Ref<IUserSettingsSelector> userSettingsSelector;
        ICloudDataCache* cloudDataCache = nullptr;
        Ref<ICompatibility> compatibility;
        Ref<AccountModule::IAccount> account;
    };

    void InjectDependencies(Dependencies dependencies) { parts = std::move(dependencies); }

    Event<>& SettingsSynced() override { return settingsSynced; }
    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<bool>> result) override;

private:
    Fibers::Routine Patch(Ref<Fibers::EnumeratorResult<bool>> result);
    /// Changes may be refused time and again, and what other devices have done is to arrive all the same.
    Fibers::Routine PatchOrHearOthers(Ref<Fibers::EnumeratorResult<bool>> result);
    Fibers::Routine DownloadFirstTime(Ref<Fibers::EnumeratorResult<bool>> result);
    Fibers::Routine Create();
    Fibers::Routine DownloadAndPatch(Ref<Fibers::EnumeratorResult<bool>> result);
    void Merge(const Ref<const KorvaneCloud::Api::UserSettingsDTO>& document) const;
    /// The settings on this device are the document's user's, or nobody's any more.
    bool MayTakeSettings(const KorvaneCloud::Api::UserSettingsDTO& document) const;
    void Attach(const KorvaneCloud::Api::UserSettingsDTO& document) const;
    /// None unless the document's user is logged in.
    std::optional<std::string> LoginOf(const KorvaneCloud::Api::UserSettingsDTO& document) const;
    std::optional<std::string> LoggedInUserId() const;
    /// Since this synchronisation began, which a level may hold up. Its answers aren't for whoever is there now.
    bool HasUserChanged() const { return LoggedInUserId() != synchronizedUserId; }

    Dependencies parts;
    std::optional<std::string> synchronizedUserId;
    const Ref<bool> syncInProgress = MakeRef<bool>(false); // shared with the routine, which may be ended after us
    Event<> settingsSynced;
};

/// Synchronises the settings as the last part of the pass. It applies what it gets by itself, and leaves nothing to
/// deliver.
class UserSettingsSynchronizer final : public CloudSynchronization::ICloudSynchronizable {
public:
    explicit UserSettingsSynchronizer(Ref<IUserSettingsCloudSynchronizer> synchronizer);

    CloudSynchronization::AuthenticationMode GetAuthenticationMode() const override;
    CloudSynchronization::SynchronizationFrequency GetSynchronizationFrequency() const override;
    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>> result) override;
    void OnNewData(const Engine::AnyRef&) override { }

private:
    const Ref<IUserSettingsCloudSynchronizer> synchronizer;
};

} // namespace KorvaneModules::UserSettings
