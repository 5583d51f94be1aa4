#pragma once

#include "assets/bundles/internal/AnalyticsReporter.h"

namespace KorvaneModules::AssetBundles::Analytics {

struct NotLocalFileSpecification {
    /// Whether the address leads to another machine: it has a scheme of the web or, with any scheme that isn't one of
    /// files, the name of another host.
    static bool IsSatisfiedBy(const std::string& url);
};

/// Bundles that ship with the game are no news; a failed load from the cache always is.
class AnalyticsReporterLocalFileInterceptor final : public IAnalyticsReporter {
public:
    explicit AnalyticsReporterLocalFileInterceptor(Ref<IAnalyticsReporter> reporter);

    void ReportAssetBundleDownloadCompleted(const DownloadNames& download, int32_t bytesDownloaded) override;
    void ReportAssetBundleDownloadStarted(const DownloadNames& download) override;
    void ReportAssetBundleDownloadFailed(const DownloadNames& download, const std::string& error) override;
    void ReportAssetBundleLoadFromCacheFailed(
        const std::string& url, const std::string& id, const std::string& message) override;

private:
    const Ref<IAnalyticsReporter> reporter;
};

} // namespace KorvaneModules::AssetBundles::Analytics
