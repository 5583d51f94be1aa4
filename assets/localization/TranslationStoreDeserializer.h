#pragma once

#include "assets/localization/TranslationStore.h"

namespace KorvaneModules::Localization {

/// Reads translation files. A null or missing entry is left untranslated; a file of another shape throws
/// `JSON::DataError`, which names it.
class TranslationStoreDeserializer {
public:
    /// The text of each file by the name of its language.
    using Files = OrderedMap<std::string, std::string>;

    // Each file is a JSON array, whose entries translate those of the array of keys.
    static Ref<ITranslationStore> DeserializeTranslationsWithKeyMap(
        const Files& serializedLanguagesByCode, std::string_view serialisedKeyMap);
    static void DeserializeTranslationsWithKeyMapToExistingStore(
        const Files& serializedLanguagesByCode, std::string_view serialisedKeyMap, ITranslationStore& translationStore);

    // Each file is a JSON object from key to translation.
    static Ref<ITranslationStore> DeserializeTranslations(const Files& serializedLanguagesByCode);
    static void DeserializeTranslationsToExistingStore(
        const Files& serializedLanguagesByCode, ITranslationStore& translationStore);
};

} // namespace KorvaneModules::Localization
