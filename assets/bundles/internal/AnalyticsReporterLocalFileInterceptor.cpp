/*
 * Passes download reports on to another reporter only when the bundle's address leads to another
 * machine. The started, completed and failed reports of a download go through the same test on the
 * same url, so a download is either reported from start to end or not at all. Failed loads from
 * the cache are forwarded without the test.
 */
#include "assets/bundles/internal/AnalyticsReporterLocalFileInterceptor.h"

#include "engine/net/WebAddress.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <array>

namespace KorvaneModules::AssetBundles::Analytics {

namespace {

constexpr std::array<std::string_view, 3> RemoteSchemes = {"http", "https", "ftp"};
constexpr std::array<std::string_view, 5> LocalSchemes = {"content", "assets-library", "file", "jar", "data"};

} // namespace

bool NotLocalFileSpecification::IsSatisfiedBy(const std::string& url)
{
    const size_t colon = url.find(':');
    const std::string scheme = Engine::Text::ToLower(url.substr(0, colon));
    // Without a colon there is no scheme and the text counts as local. In that case substr was
    // given npos and took the whole text, so the scheme alone can't tell.
    if (colon == std::string::npos || std::ranges::count(LocalSchemes, scheme) > 0)
        return false;
    const std::optional<Engine::WebAddress> address = Engine::WebAddress::Parse(url);
    // A web scheme settles it before the host is looked at. With a scheme in neither list, the
    // address must parse and its host must be another machine; one that can't be parsed counts as
    // local.
    return std::ranges::count(RemoteSchemes, scheme) > 0 || (address && !address->IsThisMachine());
}

AnalyticsReporterLocalFileInterceptor::AnalyticsReporterLocalFileInterceptor(Ref<IAnalyticsReporter> reporter)
    : reporter(std::move(reporter))
{
}

void AnalyticsReporterLocalFileInterceptor::ReportAssetBundleDownloadCompleted(
    const DownloadNames& download, int32_t bytesDownloaded)
{
    if (NotLocalFileSpecification::IsSatisfiedBy(download.url))
        reporter->ReportAssetBundleDownloadCompleted(download, bytesDownloaded);
}

void AnalyticsReporterLocalFileInterceptor::ReportAssetBundleDownloadStarted(const DownloadNames& download)
{
    if (NotLocalFileSpecification::IsSatisfiedBy(download.url))
        reporter->ReportAssetBundleDownloadStarted(download);
}

void AnalyticsReporterLocalFileInterceptor::ReportAssetBundleDownloadFailed(
    const DownloadNames& download, const std::string& error)
{
    if (NotLocalFileSpecification::IsSatisfiedBy(download.url))
        reporter->ReportAssetBundleDownloadFailed(download, error);
}

void AnalyticsReporterLocalFileInterceptor::ReportAssetBundleLoadFromCacheFailed(
    const std::string& url, const std::string& id, const std::string& message)
{
    reporter->ReportAssetBundleLoadFromCacheFailed(url, id, message);
}

} // namespace KorvaneModules::AssetBundles::Analytics
