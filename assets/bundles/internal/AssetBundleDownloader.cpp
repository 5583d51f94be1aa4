/*
 * Downloads asset bundles or loads them from the engine's cache, and tells a reporter and a
 * tracker how it went. The two routines and LoadAssetBundleFromCache wrap their request in a
 * Fetch, which must be started, waited for and then finished; its destructor closes what was left
 * open. WaitFor polls the request once per step, and Block drives the same routine to its end for
 * callers that can't yield. LoadAssetBundle uses a bare request instead, so it reports failures
 * but adds nothing to the tracker's counts.
 */
#include "assets/bundles/internal/AssetBundleDownloader.h"

#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/net/BundleRequest.h"
#include "engine/resources/AssetBundle.h"
#include "engine/text/Guid.h"
#include "fibers/Fiber.h"

#include <fmt/format.h>
#include <stdexcept>
#include <utility>

namespace KorvaneModules::AssetBundles::Downloading {

using Engine::BundleRequest;
using Fibers::EnumeratorResult;
using Fibers::Routine;

namespace {

constexpr double LongestSilence = 30.0; // seconds

bool IsInCache(const std::string& url)
{
    return url.find(':') != std::string::npos && Engine::BundleCache::IsCached(url); // A bare name is no address.
}

/// One request with its reports and counts. Whatever was counted as started is counted as ended, also when the routine
/// that holds this is terminated.
class Fetch {
public:
    // A cached bundle gets no session id, as neither a start nor an end of a download is reported
    // for it.
    Fetch(Witnesses given, const std::string& url, const std::string& id)
        : request(url)
        , wasCached(IsInCache(url))
        , witnesses(std::move(given))
        , names{url, id, wasCached ? "" : Engine::Guid::New()}
    {
    }
    Fetch(const Fetch&) = delete;
    ~Fetch()
    {
        // Nothing is reported once the application is gone or has ended; otherwise a routine
        // dropped in the middle counts as a failed download.
        const Engine::Application* const application = Engine::Application::CurrentOrNull();
        if (isOpen && application && !application->HasEnded())
            Engine::Guard::Run([this] { Fail("The download was abandoned"); });
    }

    void Start()
    {
        if (!wasCached) {
            witnesses.reporter->ReportAssetBundleDownloadStarted(names);
            // Set before the tracker counts the start: should that call throw, the destructor
            // still closes the download.
            isOpen = true;
            witnesses.tracker->DownloadStarted();
        }
        request.Send();
    }

    /// When the request is done.
    void Finish()
    {
        // Never opened, because the bundle was in the cache, so there is nothing to close.
        if (!isOpen)
            return;
        if (!request.HasBundle())
            return Fail(request.Error().value_or("No asset bundle in result"));
        // Cleared before the calls below, so that the destructor can't report a failure on top if
        // one of them throws. Fail does the same.
        isOpen = false;
        const auto bytes = static_cast<int32_t>(request.BytesReceived());
        witnesses.tracker->DownloadCompleted(bytes);
        witnesses.reporter->ReportAssetBundleDownloadCompleted(names, bytes);
    }

    BundleRequest request;
    // Must stay declared before names, whose initialiser reads it: members are built in the order
    // of their declaration.
    const bool wasCached;

private:
    void Fail(const std::string& error)
    {
        isOpen = false;
        witnesses.reporter->ReportAssetBundleDownloadFailed(names, error);
        witnesses.tracker->DownloadFailed();
    }

    const Witnesses witnesses;
    const Analytics::DownloadNames names;
    bool isOpen = false;
};

DownloadResult FailedRequest(const std::string& url, const std::string& error)
{
    return {nullptr, fmt::format("Failed to download asset bundle. Url: {}. Error: {}", url, error)};
}

/// A slow host may take as long as it likes; one that has fallen silent would hold its address for the rest of the run.
Routine WaitFor(BundleRequest* request, ProgressCallback onProgress = nullptr)
{
    Engine::Stopwatch silence;
    int64_t bytes = 0;
    while (!request->IsDone()) {
        // The exchange stores the new count and yields the old one. With 0 stored and 4096
        // received, 0 differs from 4096 and the watch restarts; if the next look finds 4096 again,
        // the silence goes on and is measured against the limit.
        if (const int64_t received = request->BytesReceived(); std::exchange(bytes, received) != received) {
            silence.Restart();
        } else if (silence.Seconds() > LongestSilence) {
            request->Abort("Timed out");
            break;
        }
        if (onProgress)
            onProgress(std::min(request->Progress(), 0.999f)); // 1 means done.
        co_yield Fibers::NextFrame;
    }
    // Also reached after an error or a timeout, so 1 tells that the waiting is over, not that a
    // bundle came.
    if (onProgress)
        onProgress(1.0f);
}

/// Transfers need no frames.
void Block(BundleRequest& request)
{
    // The caller's thread stays here until the request is done or has been aborted for its
    // silence. The routine holds a bare pointer to the request, which is fine because it ends
    // before this returns.
    Fibers::Fiber(WaitFor(&request), Fibers::FiberBucket::Manual).StepUntilTerminated();
}

// The parameters are taken by value since the coroutine runs on after the caller's own strings may
// be gone.
Routine DownloadAndOpen(Witnesses witnesses, std::string url, std::string id, Ref<DownloadResultBox> result,
    ProgressCallback onProgress, BundleLoadStrategy strategy)
{
    Fetch fetch(witnesses, url, id);
    fetch.request.SetOpensDuringTransfer(strategy == BundleLoadStrategy::Asynchronous);
    fetch.Start();
    co_yield WaitFor(&fetch.request, onProgress);

    const Ref<Engine::AssetBundle> bundle = fetch.request.Bundle();
    fetch.Finish();
    // An error is looked at first, even if there is a bundle. The result holds either a bundle
    // with an empty error, or null with a text.
    if (const std::optional<std::string> error = fetch.request.Error())
        result->value = FailedRequest(url, *error);
    else if (!bundle)
        result->value = {nullptr, fmt::format("Failed to download asset bundle. Url: {}. AssetBundle is null!", url)};
    else
        result->value = {bundle, ""};
}

Routine DownloadOnly(Witnesses witnesses, std::string url, std::string id, Ref<EnumeratorResult<bool>> success)
{
    Fetch fetch(witnesses, url, id);
    fetch.request.SetOpensDuringTransfer(false);
    fetch.Start();
    co_yield WaitFor(&fetch.request);
    // Finish judges by the same HasBundle, so the caller's answer agrees with what is reported. It
    // is set first and therefore stands even if a report throws.
    success->value = fetch.request.HasBundle();
    fetch.Finish();
}

} // namespace

AssetBundleDownloader::AssetBundleDownloader(Witnesses witnesses)
    : witnesses(std::move(witnesses))
{
}

bool AssetBundleDownloader::IsAssetBundleCached(const std::string& url) const
{
    return IsInCache(url);
}

// Not a coroutine itself: it hands copies of the witnesses to a free one, which thus keeps no
// pointer to this object.
Routine AssetBundleDownloader::DownloadAssetBundle(std::string url, std::string id, Ref<DownloadResultBox> result,
    ProgressCallback onProgress, BundleLoadStrategy bundleLoadStrategy)
{
    return DownloadAndOpen(
        witnesses, std::move(url), std::move(id), std::move(result), std::move(onProgress), bundleLoadStrategy);
}

DownloadResult AssetBundleDownloader::LoadAssetBundle(const std::string& url, const std::string& id)
{
    const auto fail = [&](DownloadResult failure) {
        witnesses.reporter->ReportAssetBundleLoadFromCacheFailed(url, id, failure.error);
        return failure;
    };
    // An address that isn't cached, or has no colon, ends here before a request is made, so this
    // method doesn't turn into a download.
    if (!IsInCache(url))
        return fail({nullptr, fmt::format("AssetBundle '{}' failed to load, because it was not cached.", url)});

    BundleRequest request(url);
    request.Send();
    Block(request);
    if (const std::optional<std::string> error = request.Error())
        return fail(FailedRequest(url, *error));
    if (const Ref<Engine::AssetBundle> bundle = request.Bundle())
        return {bundle, ""};
    fail({nullptr, fmt::format("Asset bundle is null. Url: {}.", url)});
    return fail({nullptr, "Failed to download asset bundle. AssetBundle was null."});
}

// Blocks until the bundle is there, and downloads it with the usual reports if it wasn't cached.
// An error is thrown; without an error the bundle is returned as it is, which may be null.
Ref<Engine::AssetBundle> AssetBundleDownloader::LoadAssetBundleFromCache(const std::string& url, const std::string& id)
{
    Fetch fetch(witnesses, url, id);
    fetch.Start();
    Block(fetch.request);
    fetch.Finish();
    const std::optional<std::string> error = fetch.request.Error();
    if (!error)
        return fetch.request.Bundle();
    // For a bundle that wasn't cached, Finish has dealt with the outcome as a download, so only a
    // cached one is reported here.
    if (fetch.wasCached)
        witnesses.reporter->ReportAssetBundleLoadFromCacheFailed(url, id, *error);
    throw std::runtime_error("Error loading asset bundle from cache. " + *error);
}

Routine AssetBundleDownloader::DownloadAssetBundleIntoCache(
    std::string url, std::string id, Ref<EnumeratorResult<bool>> success)
{
    return DownloadOnly(witnesses, std::move(url), std::move(id), std::move(success));
}

} // namespace KorvaneModules::AssetBundles::Downloading
