/*
 * Declares the analytics events for bundle downloads as plain records on a common base.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::AssetBundles::Analytics::Events {

// The order of the fields matters: EventFactory fills them by position with url, id and session
// id. All three are strings, so a changed order would still compile and mix them up.
struct EventBase {
    ::KorvaneAnalytics::RequiredParam<std::string> AssetBundleUrl;
    ::KorvaneAnalytics::RequiredParam<std::string> AssetBundleId;
    /// Ties the end of a download to its start.
    ::KorvaneAnalytics::RequiredParam<std::string> AssetBundleDownloadSessionId;

    // Static, so each event's own Describe hides this one and doesn't override it; which one runs
    // depends on the type named.
    static void Describe(TypeDescription<EventBase>& type);
};

struct AssetBundleDownloadStartedEvent : EventBase {
    static void Describe(TypeDescription<AssetBundleDownloadStartedEvent>& type);
};

struct AssetBundleDownloadCompletedEvent : EventBase {
    ::KorvaneAnalytics::RequiredParam<int32_t> BytesDownloaded;

    static void Describe(TypeDescription<AssetBundleDownloadCompletedEvent>& type);
};

struct AssetBundleDownloadFailedEvent : EventBase {
    ::KorvaneAnalytics::RequiredParam<std::string> DownloadError;

    static void Describe(TypeDescription<AssetBundleDownloadFailedEvent>& type);
};

struct AssetBundleLoadFromCacheFailedEvent : EventBase {
    ::KorvaneAnalytics::RequiredParam<std::string> DownloadError;

    static void Describe(TypeDescription<AssetBundleLoadFromCacheFailedEvent>& type);
};

} // namespace KorvaneModules::AssetBundles::Analytics::Events
