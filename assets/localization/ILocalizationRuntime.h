#pragma once

#include "assets/localization/IAssetBundleReader.h"
#include "assets/localization/ILanguageFormatter.h"
#include "assets/localization/StringFormatter.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Localization {

/// Holds the player's language with its translations. The game asks it through `L`. Main thread only.
class ILocalizationRuntime {
public:
    virtual ~ILocalizationRuntime() = default;

    /// `N` until one is loaded.
    virtual LanguageCode CurrentLanguageCode() const = 0;
    virtual StringFormatter& GetStringFormatter() = 0;
    /// What the bundle has of the current language goes before what is loaded. A broken file is logged and left out.
    virtual void UpdateTranslations(const IAssetBundleReader& assetBundle) = 0;
    /// The source text where there is no translation.
    virtual std::string Get(std::string_view sourceText, std::string_view context) const = 0;
    /// The player's language, else the same without its country, else English. With none of them nothing changes.
    virtual void LoadBestFittingTranslations() = 0;
    virtual void AddFormatter(Ref<ILanguageFormatter> languageFormatter) = 0;

    static void Describe(TypeDescription<ILocalizationRuntime>&) { }
};

} // namespace KorvaneModules::Localization
