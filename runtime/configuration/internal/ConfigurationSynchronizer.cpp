/*
 * Downloads a newer configuration in a coroutine and hands it to the update controller.
 * `Synchronize` wraps `Download`, which sends the held version and the targeting parameters, and
 * passes a received table on as an untyped reference. `OnNewData` takes that reference back as a
 * table. A failed request or an answer without a configuration leaves the result as it was.
 */
#include "runtime/configuration/internal/ConfigurationSynchronizer.h"

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::CloudConfiguration {

using namespace KorvaneCloud::RequestManagement;
using Engine::AnyRef;
using Fibers::EnumeratorResult;
using Fibers::Routine;
using KorvaneCloud::Api::ConfigurationGetModifiedResult;

namespace {

using LogCategory = KorvaneLogging::NamedLogCategory<"CloudConfiguration">;

// A free function with references by value: the coroutine keeps its own copies, so downloader and
// result live until it ends, even if the synchronizer goes first.
Routine SynchronizeWith(Ref<ConfigurationDownloader> downloader, Ref<EnumeratorResult<AnyRef>> result)
{
    const auto downloaded = MakeRef<ConfigurationDownloader::Result>();
    co_yield ConfigurationDownloader::Download(downloader, downloaded);
    // The value is missing after a failed download, and the configuration may be missing when the
    // held version is already the latest.
    if (downloaded->value && downloaded->value->Configuration)
        result->value = MakeRef<JsonTable>(*downloaded->value->Configuration);
}

} // namespace

ConfigurationDownloader::ConfigurationDownloader(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
    Ref<Configuration::IConfigurationRepository> repository,
    Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler)
    : requestFactory(std::move(requestFactory))
    , repository(std::move(repository))
    , targetingParametersHandler(std::move(targetingParametersHandler))
{
}

// Static for the same reason: the coroutine holds the downloader through its parameter and not
// through `this`.
Routine ConfigurationDownloader::Download(Ref<ConfigurationDownloader> downloader, Ref<Result> result)
{
    const auto parameters = MakeRef<KorvaneCloud::Api::ConfigurationGetParameters>();
    parameters->Version = downloader->repository->GetVersion();
    parameters->TargetingParameters = downloader->targetingParametersHandler->GetTargetingParameters();
    const auto request = downloader->requestFactory->CreateConfigurationGetModifiedRequest(
        parameters, KorvaneRequest::RequestPriority::Default);
    co_yield request->Execute();

    // The response is read only after the request has been yielded and run.
    const auto response = request->GetResponse();
    if (!response->WasSuccessful())
        co_return;
    const Ref<ConfigurationGetModifiedResult> answer = response->GetResult();
    const bool isLatest = response->GetReturnCode() == ReturnCode::NoErrorAlreadyLatestVersion;
    // An answer without a configuration is fine only with the return code for "already latest";
    // with another code it is logged and dropped.
    if (!isLatest && !answer->Configuration) {
        KorvaneLogging::Log::Error(
            LogCategory::Instance(), [] { return "Was expecting newer configuration but it was null"; });
        co_return;
    }
    result->value = answer;
}

ConfigurationSynchronizer::ConfigurationSynchronizer(
    Ref<Configuration::IConfigurationUpdateController> configurationUpdateController,
    Ref<ConfigurationDownloader> downloader)
    : configurationUpdateController(std::move(configurationUpdateController))
    , downloader(std::move(downloader))
{
}

AuthenticationMode ConfigurationSynchronizer::GetAuthenticationMode() const
{
    return AuthenticationMode::Device;
}

CloudSynchronization::SynchronizationFrequency ConfigurationSynchronizer::GetSynchronizationFrequency() const
{
    return CloudSynchronization::SynchronizationFrequency::Resume;
}

Routine ConfigurationSynchronizer::Synchronize(Ref<EnumeratorResult<AnyRef>> result)
{
    return SynchronizeWith(downloader, std::move(result));
}

// Expects the `JsonTable` that `SynchronizeWith` stores; the type must change in both places
// together.
void ConfigurationSynchronizer::OnNewData(const AnyRef& data)
{
    configurationUpdateController->Update(*data.As<JsonTable>());
}

} // namespace KorvaneModules::CloudConfiguration
