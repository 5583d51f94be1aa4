#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>

namespace KorvaneModules::AssetBundles {

/// Counts the downloads of bundles in this run. Main thread only.
class IDownloadStatsTracker {
public:
    virtual ~IDownloadStatsTracker() = default;

    virtual Event<>& OnDownloadStarted() = 0;
    /// With the bytes of that download.
    virtual Event<int32_t>& OnDownloadCompleted() = 0;
    virtual Event<>& OnDownloadFailed() = 0;

    virtual int64_t TotalBytesDownloaded() const = 0;
    virtual int32_t TotalDownloadsCompleted() const = 0;
    virtual int32_t TotalFailedDownloads() const = 0;
    virtual int32_t NumActiveDownloads() const = 0;
    virtual int32_t NumDownloadsStarted() const = 0;

    virtual void DownloadStarted() = 0;
    virtual void DownloadCompleted(int32_t bytesDownloaded) = 0;
    virtual void DownloadFailed() = 0;
};

} // namespace KorvaneModules::AssetBundles
