/*
 * Builds the analytics events from the names of a download. The events of a download all take
 * their base from About, so its start and its end carry the same session id.
 */
#include "assets/bundles/internal/EventFactory.h"

#include "engine/core/CallStack.h"

namespace KorvaneModules::AssetBundles::Analytics {

namespace {

Events::EventBase About(const DownloadNames& download)
{
    // Filled by position, so this must follow the order of the fields in EventBase.
    return {download.url, download.id, download.downloadSessionId};
}

} // namespace

Ref<Events::AssetBundleDownloadCompletedEvent> EventFactory::CreateAssetBundleDownloadCompletedEvent(
    const DownloadNames& download, int32_t bytesDownloaded) const
{
    return MakeRef<Events::AssetBundleDownloadCompletedEvent>(About(download), bytesDownloaded);
}

Ref<Events::AssetBundleDownloadStartedEvent> EventFactory::CreateAssetBundleDownloadStartedEvent(
    const DownloadNames& download) const
{
    return MakeRef<Events::AssetBundleDownloadStartedEvent>(About(download));
}

Ref<Events::AssetBundleDownloadFailedEvent> EventFactory::CreateAssetBundleDownloadFailedEvent(
    const DownloadNames& download, const std::string& error) const
{
    return MakeRef<Events::AssetBundleDownloadFailedEvent>(About(download), error);
}

Ref<Events::AssetBundleLoadFromCacheFailedEvent> EventFactory::CreateAssetBundleLoadFromCacheFailedEvent(
    const std::string& url, const std::string& id, const std::string& message) const
{
    // The session id is left empty, as a load from the cache belongs to no download session.
    return MakeRef<Events::AssetBundleLoadFromCacheFailedEvent>(About({url, id, ""}), message);
}

Ref<ClientErrorEvent> EventFactory::CreateClientErrorEvent(
    const std::string& eventName, const std::string& url, const std::string& assetBundleId) const
{
    // The call stack is captured here, at the moment of the call, so this must be called from
    // where the error is noticed for the trace to be of use.
    return MakeRef<ClientErrorEvent>(eventName, Engine::CallStack::Capture().Text(), nullptr, url, assetBundleId);
}

} // namespace KorvaneModules::AssetBundles::Analytics
