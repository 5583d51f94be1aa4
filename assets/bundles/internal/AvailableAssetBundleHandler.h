/*
 * Declares the keeper of the available bundle list, which lives in the stored state and not in
 * this object. The object itself holds only what it takes to sort out answers that arrive late,
 * and two events: one for a list that was replaced and one for a list that was confirmed. An
 * answer raises at most one of them.
 */
#pragma once

#include "assets/bundles/internal/StoredBundleRecords.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/cloud/records/AssetBundleRecords.h"

namespace KorvaneModules::ManualAssetBundles {

/// Keeps the stored list in step with the web service. A new version of the game begins with an empty one.
class AvailableAssetBundleHandler final
    : public IAvailableAssetBundleHandler,
      public CloudSynchronization::CloudSynchronizable<KorvaneCloud::Api::AssetBundlesGetResult> {
public:
    using List = KorvaneCloud::Api::AssetBundlesGetResult;
    using CloudSynchronizable::OnNewData;
    using CloudSynchronizable::Synchronize;

    AvailableAssetBundleHandler(Ref<IPersistableStateHandler> stored,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler);

    Event<const BundlesByName&>& AvailableAssetBundlesUpdated() override { return updated; }
    /// The service says that the stored list is its latest.
    Event<>& AvailableAssetBundlesConfirmed() { return confirmed; }
    // Refers to the stored list itself, whose content changes with the next OnNewData; whoever
    // needs it for longer should take a copy.
    const BundlesByName& AvailableAssetBundles() const override { return stored->Get().AvailableAssetBundles; }

    CloudSynchronization::AuthenticationMode GetAuthenticationMode() const override
    {
        return CloudSynchronization::AuthenticationMode::Device;
    }
    Fibers::Routine Synchronize(Ref<Result> result) override;
    void OnNewData(const Ref<List>& data) override;

private:
    const Ref<IPersistableStateHandler> stored;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler;
    int32_t lastQuestion = 0;
    // Never greater than lastQuestion, as it only takes numbers that were given out there.
    int32_t lastAnsweredQuestion = 0;
    // Weak, so that an answer nobody holds any longer can go; there is nothing left to empty then.
    Engine::WeakRef<List> lastAnswer;
    Event<const BundlesByName&> updated;
    Event<> confirmed;
};

} // namespace KorvaneModules::ManualAssetBundles
