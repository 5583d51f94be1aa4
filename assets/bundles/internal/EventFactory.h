/*
 * Declares the maker of analytics events about asset bundles, as an interface and its one final
 * implementation, so that callers can depend on the interface alone. Events about a download's
 * start, completion or failure take the same DownloadNames. A failed load from the cache and a
 * general client error take the address and id as separate strings, because no download session
 * belongs to them.
 */
#pragma once

#include "analytics/events/ClientErrorEvent.h"
#include "assets/bundles/internal/DownloadEvents.h"

namespace KorvaneModules::AssetBundles::Analytics {

/// Whom a report is about. Only a real download has a session id.
struct DownloadNames {
    std::string url;
    std::string id;
    std::string downloadSessionId;
};

class IEventFactory {
public:
    virtual ~IEventFactory() = default;

    // The count is a signed 32-bit number, so it can't go beyond 2,147,483,647 bytes.
    virtual Ref<Events::AssetBundleDownloadCompletedEvent> CreateAssetBundleDownloadCompletedEvent(
        const DownloadNames& download, int32_t bytesDownloaded) const = 0;
    virtual Ref<Events::AssetBundleDownloadStartedEvent> CreateAssetBundleDownloadStartedEvent(
        const DownloadNames& download) const = 0;
    virtual Ref<Events::AssetBundleDownloadFailedEvent> CreateAssetBundleDownloadFailedEvent(
        const DownloadNames& download, const std::string& error) const = 0;
    // Three strings in a row: a swapped pair still compiles, so keep to address, id, message.
    virtual Ref<Events::AssetBundleLoadFromCacheFailedEvent> CreateAssetBundleLoadFromCacheFailedEvent(
        const std::string& url, const std::string& id, const std::string& message) const = 0;
    // The caller picks the event's name here, whereas the other methods fix it by their return
    // type.
    virtual Ref<ClientErrorEvent> CreateClientErrorEvent(
        const std::string& eventName, const std::string& url, const std::string& assetBundleId) const = 0;
};

// Holds no fields, so one object can serve several callers.
class EventFactory final : public IEventFactory {
public:
    Ref<Events::AssetBundleDownloadCompletedEvent> CreateAssetBundleDownloadCompletedEvent(
        const DownloadNames& download, int32_t bytesDownloaded) const override;
    Ref<Events::AssetBundleDownloadStartedEvent> CreateAssetBundleDownloadStartedEvent(
        const DownloadNames& download) const override;
    Ref<Events::AssetBundleDownloadFailedEvent> CreateAssetBundleDownloadFailedEvent(
        const DownloadNames& download, const std::string& error) const override;
    Ref<Events::AssetBundleLoadFromCacheFailedEvent> CreateAssetBundleLoadFromCacheFailedEvent(
        const std::string& url, const std::string& id, const std::string& message) const override;
    Ref<ClientErrorEvent> CreateClientErrorEvent(
        const std::string& eventName, const std::string& url, const std::string& assetBundleId) const override;
};

} // namespace KorvaneModules::AssetBundles::Analytics
