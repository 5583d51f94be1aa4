/*
 * Declares the runtime behind ILocalizationRuntime, which gives out translated texts. Its state is
 * the current language, the store with its texts and the formatters picked for it; these three
 * belong together and are changed together when a language is loaded.
 */
#pragma once

#include "assets/localization/ILocalizationRuntime.h"
#include "assets/localization/TranslationLoader.h"
#include "assets/localization/internal/LanguageDetectors.h"
#include "assets/localization/internal/LanguageFormatterPicker.h"

namespace KorvaneModules::Localization {

class LocalizationRuntime final : public ILocalizationRuntime {
public:
    LocalizationRuntime(Ref<ITranslationLoader> translationLoader, Ref<ILanguageDetector> languageDetector,
        Ref<ILanguageFormatterPicker> languageFormatterPicker, StringFormatter stringFormatter);

    // The language that was loaded, which may be a fallback: EN, say, when the device asked for
    // PT_BR.
    LanguageCode CurrentLanguageCode() const override { return currentLanguageCode; }
    // The runtime's own formatter, whose culture changes with each language loaded.
    StringFormatter& GetStringFormatter() override { return stringFormatter; }
    void UpdateTranslations(const IAssetBundleReader& assetBundle) override;
    std::string Get(std::string_view sourceText, std::string_view context) const override;
    void LoadBestFittingTranslations() override;
    void AddFormatter(Ref<ILanguageFormatter> languageFormatter) override;

    /// After another language was loaded, or newer translations.
    Event<>& TranslationsChanged() { return translationsChanged; }

private:
    // Expects translationStore to hold this language already.
    void SetCurrentLanguage(LanguageCode languageCode);

    const Ref<ITranslationLoader> translationLoader;
    const Ref<ILanguageDetector> languageDetector;
    const Ref<ILanguageFormatterPicker> languageFormatterPicker;
    StringFormatter stringFormatter;
    LanguageCode currentLanguageCode = LanguageCode::N;
    // There from the start, so Get can ask it before anything was loaded.
    Ref<ITranslationStore> translationStore = MakeRef<TranslationStore>();
    // Has to stay below the picker and the language code: members are set up in the order of
    // declaration, and the constructor fills this one from those two.
    LanguageFormatters currentLanguageFormatters;
    Event<> translationsChanged;
};

} // namespace KorvaneModules::Localization
