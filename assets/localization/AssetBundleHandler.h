#pragma once

#include "analytics/events/IAnalytics.h"
#include "assets/bundles/IManualAssetBundlesHandler.h"
#include "assets/localization/ILocalizationRuntime.h"

namespace KorvaneModules::Localization {

class AssetBundleReader final : public IAssetBundleReader {
public:
    explicit AssetBundleReader(Ref<Engine::AssetBundle> assetBundle);

    bool Contains(const std::string& assetName) const override;
    std::string GetTextAssetContents(const std::string& assetName) const override;

private:
    const Ref<Engine::AssetBundle> assetBundle;
};

class IAssetBundleVerifier {
public:
    virtual ~IAssetBundleVerifier() = default;
    /// False for none. What happens for one whose file was no bundle is the verifier's choice.
    virtual bool IsAssetBundleValid(const Ref<ManualAssetBundles::IManualAssetBundle>& bundle) = 0;
};

class AssetBundleVerifierWithClientErrorEvent final : public IAssetBundleVerifier {
public:
    explicit AssetBundleVerifierWithClientErrorEvent(Ref<Analytics::Interfaces::IAnalytics> analytics);
    bool IsAssetBundleValid(const Ref<ManualAssetBundles::IManualAssetBundle>& bundle) override;

private:
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
};

class AssetBundleVerifierWithException final : public IAssetBundleVerifier {
public:
    bool IsAssetBundleValid(const Ref<ManualAssetBundles::IManualAssetBundle>& bundle) override;
};

/// Lays the texts of the bundle "LocalizedTranslations" over those that are built in, each time that one has come.
/// Nobody has to hold it: its registration lasts as long as the named bundles do.
class AssetBundleHandler {
public:
    AssetBundleHandler(const Ref<ManualAssetBundles::IManualAssetBundlesHandler>& manualAssetBundlesHandler,
        Ref<ILocalizationRuntime> runtime, Ref<IAssetBundleVerifier> assetBundleVerifier);

    /// Applies the one that an earlier run has downloaded, if there is one.
    void Initialize() const { Apply(); }

private:
    void Apply() const;

    Engine::WeakRef<ManualAssetBundles::IManualAssetBundlesHandler> bundles;
    Ref<ILocalizationRuntime> runtime;
    Ref<IAssetBundleVerifier> verifier;
};

} // namespace KorvaneModules::Localization
