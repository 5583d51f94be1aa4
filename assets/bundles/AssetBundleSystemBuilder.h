/*
 * Declares the bundle system and its builder. The builder receives analytics when it is
 * constructed, and `Build` then creates a system with both members filled.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "assets/bundles/IAssetBundleDownloader.h"
#include "assets/bundles/IDownloadStatsTracker.h"
#include "composition/ISystemBuilder.h"

namespace KorvaneModules::AssetBundles {

struct AssetBundleSystem final : Foundation::ISystem {
    // Both references are empty in a new system until `Build` sets them.
    Ref<IAssetBundleDownloader> assetBundleDownloader;
    Ref<IDownloadStatsTracker> downloadStatsTracker;

    static void Describe(TypeDescription<AssetBundleSystem>& type);
};

class AssetBundleSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit AssetBundleSystemBuilder(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that `Build` really creates, since `Build` itself returns only the
    // interface.
    Engine::TypeId GetSystemType() const override { return typeid(AssetBundleSystem); }

    static void Describe(TypeDescription<AssetBundleSystemBuilder>& type);

private:
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::AssetBundles
