/*
 * Empties a queue of count packages with a single fiber, one request at a time and from the front.
 * A connection or HTTP error ends the run, and so does a code that calls for another collector.
 * Any other code counts as delivered and raises the event.
 */
#include "analytics/transport/internal/PackageUploader.h"

#include "runtime/json/JsonSerializer.h"

namespace KorvaneModules::Analytics::EventVerification {

PackageUploader::PackageUploader(Sender sender, Ref<CollectorLoadBalancing::CollectorLoadBalancer> collectors)
    : sender(std::move(sender))
    , collectors(std::move(collectors))
{
}

void PackageUploader::UpLoadPackages(const std::vector<EventCountPackage>& packages)
{
    packagesToUpload.insert(packagesToUpload.end(), packages.begin(), packages.end());
    // A run under way needs no second fiber: its loop looks at the queue again after each package
    // and finds the new ones.
    if (!IsUploading())
        fiber.Start(UploadQueue());
}

Fibers::Routine PackageUploader::UploadQueue()
{
    while (!packagesToUpload.empty()) {
        // Taken out before it is sent, so a package that fails is not tried again unless the
        // caller hands it over once more.
        const EventCountPackage package = std::move(packagesToUpload.front());
        packagesToUpload.pop_front();

        UploadRequest request = CreateRequest(package);
        co_yield request.Run();
        if (!request.GetErrorMessage().empty())
            co_return;
        // A request that timed out has no error message and gets this far. Its body gives no code,
        // and `NoResponse`, -10000, is below -999: the next collector takes over.
        if (UploadRequest::IsFailover(request.ResponseCode().value_or(UploadRequest::NoResponse))) {
            collectors->FailoverToNextCollector();
            co_return;
        }
        packageUploaded.Raise(package);
    }
}

UploadRequest PackageUploader::CreateRequest(const EventCountPackage& package) const
{
    std::string body = JsonSerializer::Encode(package);
    Engine::WebHeaders headers = sender.HeadersFor(body);
    // Goes second, right after the content type. It can be added after signing because the
    // signature covers the body alone.
    headers.emplace(headers.begin() + 1, Sender::InstallIdHeader, sender.installId->Get().value_or(""));
    return {
        collectors->ActiveCollector() + "/count/v1/" + sender.application.AppId, std::move(headers), std::move(body)};
}

} // namespace KorvaneModules::Analytics::EventVerification
