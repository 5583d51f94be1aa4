/*
 * Declares the two halves of the configuration's cloud synchronisation: one class makes the
 * request, the other fits it into the synchronisation service. The downloader reads the
 * repository's version to ask for something newer, and the synchronizer delivers what arrives to
 * the update controller. Neither writes to the repository directly.
 */
#pragma once

#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/cloud/records/ConfigurationRecords.h"
#include "services/sync/ICloudSynchronizer.h"

namespace KorvaneModules::CloudConfiguration {

/// Asks the web service for a newer configuration than the one that holds.
class ConfigurationDownloader {
public:
    using Result = Fibers::EnumeratorResult<Ref<KorvaneCloud::Api::ConfigurationGetModifiedResult>>;

    ConfigurationDownloader(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<Configuration::IConfigurationRepository> repository,
        Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler);

    /// Leaves none when the service can't be reached or gives no usable answer.
    static Fibers::Routine Download(Ref<ConfigurationDownloader> downloader, Ref<Result> result);

private:
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    // Read at each download, so the request names the version held at that moment.
    const Ref<Configuration::IConfigurationRepository> repository;
    // Also asked at each download, so changed parameters reach the next request.
    const Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler;
};

/// The configuration's part in each synchronisation.
class ConfigurationSynchronizer final : public CloudSynchronization::ICloudSynchronizable {
public:
    ConfigurationSynchronizer(Ref<Configuration::IConfigurationUpdateController> configurationUpdateController,
        Ref<ConfigurationDownloader> downloader);

    KorvaneCloud::RequestManagement::AuthenticationMode GetAuthenticationMode() const override;
    CloudSynchronization::SynchronizationFrequency GetSynchronizationFrequency() const override;
    // The result receives a `JsonTable`, or stays untouched when there is nothing to apply.
    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>> result) override;
    // `data` must hold a `JsonTable`, as `Synchronize` supplies it.
    void OnNewData(const Engine::AnyRef& data) override;

private:
    const Ref<Configuration::IConfigurationUpdateController> configurationUpdateController;
    const Ref<ConfigurationDownloader> downloader;
};

} // namespace KorvaneModules::CloudConfiguration
