/*
 * Counts downloads and their bytes, and raises an event at each start, completion and failure.
 */
#pragma once

#include "assets/bundles/IDownloadStatsTracker.h"

namespace KorvaneModules::AssetBundles {

class DownloadStatsTracker final : public IDownloadStatsTracker {
public:
    Event<>& OnDownloadStarted() override { return downloadStarted; }
    Event<int32_t>& OnDownloadCompleted() override { return downloadCompleted; }
    Event<>& OnDownloadFailed() override { return downloadFailed; }

    int64_t TotalBytesDownloaded() const override { return bytes; }
    int32_t TotalDownloadsCompleted() const override { return completed; }
    int32_t TotalFailedDownloads() const override { return failed; }
    // Derived, not stored: 5 started, 3 completed and 1 failed leave 1 active. This holds only if
    // each start is followed by exactly one end, which Fetch sees to.
    int32_t NumActiveDownloads() const override { return started - completed - failed; }
    int32_t NumDownloadsStarted() const override { return started; }

    void DownloadStarted() override
    {
        // Counted before the event is raised, so a listener that asks for the totals finds this
        // download included. The other two methods keep the same order.
        ++started;
        downloadStarted.Raise();
    }
    void DownloadCompleted(int32_t bytesDownloaded) override
    {
        ++completed;
        bytes += bytesDownloaded;
        downloadCompleted.Raise(bytesDownloaded);
    }
    void DownloadFailed() override
    {
        ++failed;
        downloadFailed.Raise();
    }

private:
    int32_t started = 0;
    int32_t completed = 0;
    int32_t failed = 0;
    // Wider than a single size: three bundles of 1,000,000,000 bytes would already overflow an
    // int32_t.
    int64_t bytes = 0;
    Event<> downloadStarted;
    Event<int32_t> downloadCompleted;
    Event<> downloadFailed;
};

} // namespace KorvaneModules::AssetBundles
