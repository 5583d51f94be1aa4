/*
 * Turns each report about a download into an analytics event: the id is made presentable, the
 * factory creates the event, and the analytics service logs it. Nothing is kept between reports.
 */
#include "assets/bundles/internal/AnalyticsReporter.h"

namespace KorvaneModules::AssetBundles::Analytics {

namespace {

std::string KnownId(const std::string& id)
{
    // The downloader accepts an empty id, so such bundles are grouped under one fixed name: ""
    // becomes "UnavailableId", while "music" stays "music".
    return id.empty() ? "UnavailableId" : id;
}

DownloadNames WithKnownId(const DownloadNames& download)
{
    // Builds a new value and leaves the caller's alone. The address and the session id pass
    // through unchanged.
    return {download.url, KnownId(download.id), download.downloadSessionId};
}

} // namespace

AnalyticsReporter::AnalyticsReporter(
    Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<IEventFactory> events)
    : analytics(std::move(analytics))
    , events(std::move(events))
{
}

void AnalyticsReporter::ReportAssetBundleDownloadCompleted(const DownloadNames& download, int32_t bytesDownloaded)
{
    analytics->LogEvent(events->CreateAssetBundleDownloadCompletedEvent(WithKnownId(download), bytesDownloaded));
}

void AnalyticsReporter::ReportAssetBundleDownloadStarted(const DownloadNames& download)
{
    analytics->LogEvent(events->CreateAssetBundleDownloadStartedEvent(WithKnownId(download)));
}

void AnalyticsReporter::ReportAssetBundleDownloadFailed(const DownloadNames& download, const std::string& error)
{
    analytics->LogEvent(events->CreateAssetBundleDownloadFailedEvent(WithKnownId(download), error));
}

void AnalyticsReporter::ReportAssetBundleLoadFromCacheFailed(
    const std::string& url, const std::string& id, const std::string& message)
{
    // There are no DownloadNames here, so the id is replaced directly instead of through
    // WithKnownId.
    analytics->LogEvent(events->CreateAssetBundleLoadFromCacheFailedEvent(url, KnownId(id), message));
}

} // namespace KorvaneModules::AssetBundles::Analytics
