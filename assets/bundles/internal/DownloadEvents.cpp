/*
 * Describes the download events to the analytics schema: their names, their descriptions and which
 * field goes under which parameter name. The parameters that all of them share are listed once,
 * for EventBase, and each event names that base and adds only what is its own.
 */
#include "assets/bundles/internal/DownloadEvents.h"

#include "analytics/events/EventSchema.h"

namespace KorvaneModules::AssetBundles::Analytics::Events {

using ::KorvaneAnalytics::EventSchema;

void EventBase::Describe(TypeDescription<EventBase>& type)
{
    // Each field is bound by a member pointer, so renaming one without changing this breaks the
    // build. The quoted name is separate and stays as it is.
    EventSchema(type)
        .Parameter<&EventBase::AssetBundleUrl>("AssetBundleUrl")
        .Parameter<&EventBase::AssetBundleId>("AssetBundleId")
        .Parameter<&EventBase::AssetBundleDownloadSessionId>("AssetBundleDownloadSessionId");
}

void AssetBundleDownloadStartedEvent::Describe(TypeDescription<AssetBundleDownloadStartedEvent>& type)
{
    // Fits the order in Fetch::Start, which reports before it sends the request. The event has no
    // parameter beyond those of the base.
    EventSchema(type.Is<EventBase>())
        .Named("assetBundleDownloadStarted")
        .Description("This event is sent when an asset bundle is about to start downloading.");
}

void AssetBundleDownloadCompletedEvent::Describe(TypeDescription<AssetBundleDownloadCompletedEvent>& type)
{
    EventSchema(type.Is<EventBase>())
        .Named("assetBundleDownloadCompleted")
        .Description("This event is sent when an asset bundle has been successfully downloaded.")
        .Parameter<&AssetBundleDownloadCompletedEvent::BytesDownloaded>("BytesDownloaded");
}

void AssetBundleDownloadFailedEvent::Describe(TypeDescription<AssetBundleDownloadFailedEvent>& type)
{
    EventSchema(type.Is<EventBase>())
        .Named("assetBundleDownloadFailed")
        .Description("This event is sent when an asset bundle failed to be downloaded.")
        .Parameter<&AssetBundleDownloadFailedEvent::DownloadError>("DownloadError");
}

void AssetBundleLoadFromCacheFailedEvent::Describe(TypeDescription<AssetBundleLoadFromCacheFailedEvent>& type)
{
    // DownloadError has the same name as in the failed download event, but here it carries the
    // message of a load from the cache.
    EventSchema(type.Is<EventBase>())
        .Named("assetBundleLoadFromCacheFailed")
        .Description("An asset bundle must be cached when it is loaded. This event is sent when it is not cached, when "
                     "loading it gives an error, or when loading gives no error but no asset bundle.")
        .Parameter<&AssetBundleLoadFromCacheFailedEvent::DownloadError>("DownloadError");
}

} // namespace KorvaneModules::AssetBundles::Analytics::Events
