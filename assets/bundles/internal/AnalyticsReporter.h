/*
 * Declares the reports that can be made about bundle downloads, and the implementation that sends
 * them to analytics. Code that downloads can depend on the interface alone, while the
 * implementation joins an event factory to an analytics service.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "assets/bundles/internal/EventFactory.h"

namespace KorvaneModules::AssetBundles::Analytics {

/// Is told what becomes of downloads.
class IAnalyticsReporter {
public:
    virtual ~IAnalyticsReporter() = default;

    // The count is a signed 32-bit number, so it reaches 2,147,483,647 bytes, just under 2 GiB.
    virtual void ReportAssetBundleDownloadCompleted(const DownloadNames& download, int32_t bytesDownloaded) = 0;
    virtual void ReportAssetBundleDownloadStarted(const DownloadNames& download) = 0;
    virtual void ReportAssetBundleDownloadFailed(const DownloadNames& download, const std::string& error) = 0;
    // Takes the address and the id by themselves, as a load from the cache is reported without a
    // download session id.
    virtual void ReportAssetBundleLoadFromCacheFailed(
        const std::string& url, const std::string& id, const std::string& message) = 0;
};

/// Logs an event for each report.
class AnalyticsReporter final : public IAnalyticsReporter {
public:
    AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<IEventFactory> events);

    void ReportAssetBundleDownloadCompleted(const DownloadNames& download, int32_t bytesDownloaded) override;
    void ReportAssetBundleDownloadStarted(const DownloadNames& download) override;
    void ReportAssetBundleDownloadFailed(const DownloadNames& download, const std::string& error) override;
    void ReportAssetBundleLoadFromCacheFailed(
        const std::string& url, const std::string& id, const std::string& message) override;

private:
    // Both references are fixed at construction and used by every report without a check, so
    // neither may be null.
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<IEventFactory> events;
};

} // namespace KorvaneModules::AssetBundles::Analytics
