/*
 * Fills a store from JSON files in one of two shapes: arrays that are matched with an array of
 * keys by position, or objects that carry their own keys. The methods that return a store make an
 * empty one and leave the work to their partner for existing stores. A file is checked as a whole
 * before its first entry is set, but the files before it are already in the store when a later one
 * throws.
 */
#include "assets/localization/TranslationStoreDeserializer.h"

#include "assets/localization/LanguageCodeParser.h"
#include "assets/localization/LocalizationConstants.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"

#include <algorithm>

namespace KorvaneModules::Localization {

namespace {

bool IsTextOrNull(const JsonValue& value)
{
    return value.As<std::string>() || value.IsNull();
}

JsonList ReadList(const std::string& name, std::string_view file)
{
    std::optional<JsonList> list = arrayListFromJson(file);
    // Checking all entries here lets the loops below call `ToText` after testing for null alone.
    if (!list || !std::ranges::all_of(*list, IsTextOrNull))
        throw JSON::DataError("\"" + name + "\" is no JSON array of texts");
    return std::move(*list);
}

JsonTable ReadTable(const std::string& name, std::string_view file)
{
    std::optional<JsonTable> table = hashtableFromJson(file);
    if (!table || !std::ranges::all_of(*table, IsTextOrNull, &JsonTable::Entry::value))
        throw JSON::DataError("\"" + name + "\" is no JSON object of texts");
    return std::move(*table);
}

} // namespace

Ref<ITranslationStore> TranslationStoreDeserializer::DeserializeTranslationsWithKeyMap(
    const Files& serializedLanguagesByCode, std::string_view serialisedKeyMap)
{
    const auto store = MakeRef<TranslationStore>();
    DeserializeTranslationsWithKeyMapToExistingStore(serializedLanguagesByCode, serialisedKeyMap, *store);
    return store;
}

void TranslationStoreDeserializer::DeserializeTranslationsWithKeyMapToExistingStore(
    const Files& serializedLanguagesByCode, std::string_view serialisedKeyMap, ITranslationStore& translationStore)
{
    // Read before any language, so broken keys throw while the store is still untouched.
    const JsonList keys = ReadList(LocalizationConstants::FILENAME_KEYS, serialisedKeyMap);
    for (const auto& [name, file] : serializedLanguagesByCode) {
        const LanguageCode language = LanguageCodeParser::ParseLanguageCodeString(name);
        const JsonList translations = ReadList(name, file);
        // Position alone links key and translation, so both arrays must keep the same order. With
        // keys ["a", "b", "c"] and translations ["x", null] only "a" is set: "b" is null and "c"
        // lies behind the shorter end.
        for (size_t i = 0; i < std::min(keys.size(), translations.size()); ++i) {
            if (!keys[i].IsNull() && !translations[i].IsNull())
                translationStore.SetTranslation(language, keys[i].ToText(), translations[i].ToText());
        }
    }
}

Ref<ITranslationStore> TranslationStoreDeserializer::DeserializeTranslations(const Files& serializedLanguagesByCode)
{
    const auto store = MakeRef<TranslationStore>();
    DeserializeTranslationsToExistingStore(serializedLanguagesByCode, *store);
    return store;
}

void TranslationStoreDeserializer::DeserializeTranslationsToExistingStore(
    const Files& serializedLanguagesByCode, ITranslationStore& translationStore)
{
    for (const auto& [name, file] : serializedLanguagesByCode) {
        const LanguageCode language = LanguageCodeParser::ParseLanguageCodeString(name);
        for (const auto& [key, translation] : ReadTable(name, file)) {
            // A null is skipped rather than stored as empty, so a translation that an existing
            // store already has for the key survives.
            if (!translation.IsNull())
                translationStore.SetTranslation(language, key, translation.ToText());
        }
    }
}

} // namespace KorvaneModules::Localization
