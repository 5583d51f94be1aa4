#pragma once

#include "analytics/events/ClientErrorEvent.h"
#include "analytics/events/IAnalytics.h"

namespace KorvaneModules::AssetBundles::Analytics {

/// Whom a report is about. Only a real download has a session id.
struct DownloadNames {
    std::string url;
    std::string id;
    std::string downloadSessionId;
};

/// Bundles that ship with the game are no news; a failed load from the cache always is.
class AnalyticsReporter {
public:
    explicit AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

    void ReportAssetBundleDownloadCompleted(const DownloadNames& download, int32_t bytesDownloaded);
    void ReportAssetBundleDownloadStarted(const DownloadNames& download);
    void ReportAssetBundleDownloadFailed(const DownloadNames& download, const std::string& error);
    void ReportAssetBundleLoadFromCacheFailed(
        const std::string& url, const std::string& id, const std::string& message);

    static Ref<ClientErrorEvent> CreateClientErrorEvent(
        const std::string& eventName, const std::string& url, const std::string& assetBundleId);

private:
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::AssetBundles::Analytics
