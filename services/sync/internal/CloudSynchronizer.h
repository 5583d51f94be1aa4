/*
 * Declares the synchronizer, the registry entries it keeps and the sorter that orders them for a
 * pass. Parts are registered first, and each call of Synchronize then works through a sorted copy
 * of the registry. The switch for user parts is read when a part's turn comes, so a change also
 * affects the rest of a running pass.
 */
#pragma once

#include "runtime/tools/EngineApplication.h"
#include "services/cloud/IAuthenticationProvider.h"
#include "services/sync/internal/SynchronizedDataRepository.h"

#include <vector>

namespace KorvaneModules::CloudSynchronization {

struct RegistryKey {
    // Compared only between parts of the same authentication mode, where the higher number runs
    // earlier.
    int32_t Priority = 0;
    Ref<ICloudSynchronizable> CloudSynchronizable;
};

class CloudCloudSynchronizableSorter {
public:
    static std::vector<Ref<ICloudSynchronizable>> GetSortedSynchronizables(std::vector<RegistryKey> entries);
};

class CloudSynchronizer final : public ICloudSynchronizer, public ISynchronizationEvents {
public:
    CloudSynchronizer(Ref<SynchronizedDataRepository> repository,
        Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers,
        Ref<RuntimeTools::IEngineApplication> application);

    void RegisterCloudSynchronizable(Ref<ICloudSynchronizable> cloudSynchronizable, int32_t priority) override;
    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<bool>> enumeratorResult, bool isNewSession) override;
    void ToggleSynchronizationForUserAuthenticatedSynchronisers(bool enabled) override;
    bool IsSynchronizationEnabledForUserAuthenticatedSynchronisers() const override { return areUserPartsEnabled; }

    Event<>& SynchronizationStarted() override { return started; }
    Event<>& SynchronizationCompleted() override { return completed; }

private:
    Fibers::Routine SynchronizeEntry(Ref<ICloudSynchronizable> part);

    const Ref<SynchronizedDataRepository> repository;
    const Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers;
    const Ref<RuntimeTools::IEngineApplication> application;
    // In order of registration, which decides between equal priorities. A part registered twice
    // runs twice.
    std::vector<RegistryKey> registry;
    const Ref<bool> isPassInProgress = MakeRef<bool>(false); // shared with the pass, which may be ended after us
    // Held in memory only, so a new instance starts with user parts enabled.
    bool areUserPartsEnabled = true;
    Event<> started;
    Event<> completed;
};

} // namespace KorvaneModules::CloudSynchronization
