#include "assets/bundles/internal/AnalyticsReporter.h"

#include "assets/bundles/internal/DownloadEvents.h"
#include "engine/core/CallStack.h"
#include "engine/net/WebAddress.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <array>

namespace KorvaneModules::AssetBundles::Analytics {

namespace {

constexpr std::array<std::string_view, 3> RemoteSchemes = {"http", "https", "ftp"};
constexpr std::array<std::string_view, 5> LocalSchemes = {"content", "assets-library", "file", "jar", "data"};

bool IsNotLocalFile(const std::string& url)
{
    const size_t colon = url.find(':');
    const std::string scheme = Engine::Text::ToLower(url.substr(0, colon));
    if (colon == std::string::npos || std::ranges::count(LocalSchemes, scheme) > 0)
        return false;
    const std::optional<Engine::WebAddress> address = Engine::WebAddress::Parse(url);
    return std::ranges::count(RemoteSchemes, scheme) > 0 || (address && !address->IsThisMachine());
}

Events::EventBase About(const DownloadNames& download)
{
    return {download.url, download.id.empty() ? "UnavailableId" : download.id, download.downloadSessionId};
}

} // namespace

AnalyticsReporter::AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics)
    : analytics(std::move(analytics))
{
}

void AnalyticsReporter::ReportAssetBundleDownloadCompleted(const DownloadNames& download, int32_t bytesDownloaded)
{
    if (IsNotLocalFile(download.url))
        analytics->LogEvent(MakeRef<Events::AssetBundleDownloadCompletedEvent>(About(download), bytesDownloaded));
}

void AnalyticsReporter::ReportAssetBundleDownloadStarted(const DownloadNames& download)
{
    if (IsNotLocalFile(download.url))
        analytics->LogEvent(MakeRef<Events::AssetBundleDownloadStartedEvent>(About(download)));
}

void AnalyticsReporter::ReportAssetBundleDownloadFailed(const DownloadNames& download, const std::string& error)
{
    if (IsNotLocalFile(download.url))
        analytics->LogEvent(MakeRef<Events::AssetBundleDownloadFailedEvent>(About(download), error));
}

void AnalyticsReporter::ReportAssetBundleLoadFromCacheFailed(
    const std::string& url, const std::string& id, const std::string& message)
{
    analytics->LogEvent(MakeRef<Events::AssetBundleLoadFromCacheFailedEvent>(About({url, id, ""}), message));
}

Ref<ClientErrorEvent> AnalyticsReporter::CreateClientErrorEvent(
    const std::string& eventName, const std::string& url, const std::string& assetBundleId)
{
    return MakeRef<ClientErrorEvent>(eventName, Engine::CallStack::Capture().Text(), nullptr, url, assetBundleId);
}

} // namespace KorvaneModules::AssetBundles::Analytics
