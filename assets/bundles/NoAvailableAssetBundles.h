/*
 * Fills the role of the bundle list where there is none to fetch. Synchronizing ends at once, new
 * data is dropped, and the map stays empty, so callers need no special case for a missing list.
 */
#pragma once

#include "assets/bundles/IAvailableAssetBundleHandler.h"

namespace KorvaneModules::ManualAssetBundles {

/// Asks nobody, and knows no bundle.
class NoAvailableAssetBundles final : public IAvailableAssetBundleHandler {
public:
    Event<const BundlesByName&>& AvailableAssetBundlesUpdated() override { return updated; }
    const BundlesByName& AvailableAssetBundles() const override { return none; }

    CloudSynchronization::AuthenticationMode GetAuthenticationMode() const override
    {
        return CloudSynchronization::AuthenticationMode::Device;
    }
    CloudSynchronization::SynchronizationFrequency GetSynchronizationFrequency() const override
    {
        return CloudSynchronization::SynchronizationFrequency::NewSession;
    }
    // The co_return makes this a coroutine, which gives the caller a routine that it can run to
    // its end. The result is left untouched.
    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>>) override { co_return; }
    void OnNewData(const Engine::AnyRef&) override { }

private:
    // A member, because AvailableAssetBundles returns a reference that has to outlive the call.
    BundlesByName none;
    Event<const BundlesByName&> updated;
};

} // namespace KorvaneModules::ManualAssetBundles
