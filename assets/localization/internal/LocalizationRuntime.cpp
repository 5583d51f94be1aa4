/*
 * Holds the translations of the current language and looks texts up in them.
 * LoadBestFittingTranslations asks the detector, goes through the priorities and swaps in the
 * first store that loads; UpdateTranslations merges newer texts from a bundle into that store.
 * Both raise translationsChanged once the new texts can be had from Get.
 */
#include "assets/localization/internal/LocalizationRuntime.h"

#include "assets/localization/LocalizationConstants.h"
#include "assets/localization/SourceInfoKeyGenerator.h"
#include "assets/localization/TranslationStoreDeserializer.h"
#include "assets/localization/internal/LanguagePrioritiser.h"
#include "assets/localization/internal/LogCategory.h"
#include "engine/core/Log.h"
#include "foundation/logging/Log.h"
#include "runtime/json/JsonException.h"

#include <fmt/ranges.h>

namespace KorvaneModules::Localization {

using KorvaneLogging::Log;

// The last initialiser goes through `this->`, as the parameter of the same name has been moved
// from by then.
LocalizationRuntime::LocalizationRuntime(Ref<ITranslationLoader> translationLoader,
    Ref<ILanguageDetector> languageDetector, Ref<ILanguageFormatterPicker> languageFormatterPicker,
    StringFormatter stringFormatter)
    : translationLoader(std::move(translationLoader))
    , languageDetector(std::move(languageDetector))
    , languageFormatterPicker(std::move(languageFormatterPicker))
    , stringFormatter(std::move(stringFormatter))
    , currentLanguageFormatters(this->languageFormatterPicker->GetFormattersForLanguage(currentLanguageCode))
{
}

void LocalizationRuntime::UpdateTranslations(const IAssetBundleReader& assetBundle)
{
    Log::Info(LogCategory::Instance(), [] { return std::string("Received asset bundle"); });
    // Only the file of the current language is looked for; a bundle without it changes nothing and
    // raises nothing.
    const std::string name(NameOf(currentLanguageCode));
    if (!assetBundle.Contains(name + ".json"))
        return;
    const std::string translations = assetBundle.GetTextAssetContents(name + ".json");
    const std::string keys =
        assetBundle.GetTextAssetContents(std::string(LocalizationConstants::FILENAME_KEYS) + ".json");
    // The texts are only of use together with their keys, so both have to be there.
    if (translations.empty() || keys.empty())
        return;

    Log::Info(LogCategory::Instance(), [&] { return "Loaded language from asset bundle: " + name; });
    try {
        // Merged into the store in use, not put in its place. The argument is worked out first, so
        // data that can't be read throws before the store is touched.
        translationStore->Combine(
            *TranslationStoreDeserializer::DeserializeTranslationsWithKeyMap({{name, translations}}, keys));
    } catch (const JSON::DataError& error) {
        Engine::Log::Error("The downloaded translations into {} can't be loaded: {}", name, error.what());
        return;
    }
    translationsChanged.Raise();
}

std::string LocalizationRuntime::Get(std::string_view sourceText, std::string_view context) const
{
    // The context is part of the key, so one source text can have several translations. A text is
    // found only if this gives the same key as the one it was baked under.
    const std::string key = SourceInfoKeyGenerator::GenerateKey(sourceText, context);
    // A text without a translation is shown as it stands in the source, and goes through the
    // formatters as well.
    std::string text = translationStore->IsTranslated(currentLanguageCode, key)
        ? translationStore->GetTranslation(currentLanguageCode, key)
        : std::string(sourceText);
    // Each formatter gets what the one before it returned, so the order in which they were added
    // counts.
    for (const Ref<ILanguageFormatter>& formatter : currentLanguageFormatters)
        text = formatter->ApplyFormatting(text);
    return text;
}

void LocalizationRuntime::LoadBestFittingTranslations()
{
    const LanguageCode detected = languageDetector->DetectLanguage();
    Log::Info(LogCategory::Instance(), [&] { return fmt::format("System LanguageCode {}", NameOf(detected)); });
    const OrderedSet<LanguageCode> priorities = LanguagePrioritiser::CreatePriorityList(detected);
    Log::Info(LogCategory::Instance(), [&] {
        std::vector<std::string_view> names;
        for (const LanguageCode language : priorities)
            names.push_back(NameOf(language));
        return fmt::format("Language priorities {}", fmt::join(names, ","));
    });

    // The first language that loads wins: if PT_BR fails, PT is tried, then EN. If none loads, the
    // store, the language and the formatters stay as they were.
    for (const LanguageCode language : priorities) {
        if (Ref<ITranslationStore> loaded; translationLoader->TryLoadTranslations(language, loaded)) {
            // Before SetCurrentLanguage, which tells the listeners; one that calls Get at once has
            // to find the new store.
            translationStore = loaded;
            SetCurrentLanguage(language);
            return;
        }
    }
}

void LocalizationRuntime::AddFormatter(Ref<ILanguageFormatter> languageFormatter)
{
    languageFormatterPicker->AddFormatter(std::move(languageFormatter));
    // The cached list is a copy and wouldn't know the new formatter. Nothing is raised here, so
    // texts fetched earlier keep their old form.
    currentLanguageFormatters = languageFormatterPicker->GetFormattersForLanguage(currentLanguageCode);
}

void LocalizationRuntime::SetCurrentLanguage(LanguageCode languageCode)
{
    currentLanguageCode = languageCode;
    currentLanguageFormatters = languageFormatterPicker->GetFormattersForLanguage(languageCode);
    stringFormatter.SetCulture(languageCode);
    Log::Info(LogCategory::Instance(), [&] { return fmt::format("Loaded language {}", NameOf(languageCode)); });
    // Last, when the code, the formatters and the culture already agree.
    translationsChanged.Raise();
}

} // namespace KorvaneModules::Localization
