#pragma once

#include "assets/localization/AssetBundleHandler.h"
#include "assets/localization/ILocalizationRuntime.h"
#include "composition/ISystemBuilder.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::Localization {

class LocalizationRuntime;

/// While it lives, `L` and the labels speak the runtime's language.
class LocalizationSystem final : public Foundation::ISystem {
public:
    explicit LocalizationSystem(const Ref<LocalizationRuntime>& runtime);
    ~LocalizationSystem() override;

    Ref<ILocalizationRuntime> localizationRuntime;

    static void Describe(TypeDescription<LocalizationSystem>& type);

private:
    Subscription translationsChanged;
};

/// Chooses the player's language and loads it.
class LocalizationSystemBuilder final : public Foundation::ISystemBuilder {
public:
    LocalizationSystemBuilder(Ref<StringFormattingOptions> formattingOptions, Ref<Korvane::IUserSettings> userSettings);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(LocalizationSystem); }

    /// Lets translations be downloaded from now on. The game doesn't.
    static AssetBundleHandler BuildAssetBundleHandler(const Ref<ILocalizationRuntime>& runtime,
        const Ref<ManualAssetBundles::IManualAssetBundlesHandler>& manualAssetBundlesHandler,
        const Ref<Analytics::Interfaces::IAnalytics>& analytics);

    /// For tools and tests that show texts without the rest of the game.
    static Ref<Foundation::ISystem> BuildAlone();

    static void Describe(TypeDescription<LocalizationSystemBuilder>& type);

private:
    const Ref<StringFormattingOptions> formattingOptions;
    const Ref<Korvane::IUserSettings> userSettings;
};

} // namespace KorvaneModules::Localization
