/*
 * Keeps the translations in one map per language and looks single texts up through `Find`, for
 * which an unknown language and an unknown key are the same. The debug store changes only how a
 * text is read and whether it counts as translated. Entries, languages and the enumerator still
 * show just what was set.
 */
#include "assets/localization/TranslationStore.h"

#include "engine/text/Text.h"

#include <algorithm>

namespace KorvaneModules::Localization {

using Engine::Text;

void TranslationStore::SetTranslation(LanguageCode languageCode, const std::string& key, std::string translation)
{
    // The index makes a language's map on its first text. Removing texts later leaves that map
    // behind, so the language is still listed when its last text is gone.
    languages[languageCode].Set(key, std::move(translation));
}

bool TranslationStore::HasTranslationEntry(LanguageCode languageCode, const std::string& key) const
{
    return Find(languageCode, key) != nullptr;
}

void TranslationStore::RemoveTranslation(LanguageCode languageCode, const std::string& key)
{
    if (Translations* const translations = languages.Find(languageCode))
        translations->Remove(key);
}

void TranslationStore::RemoveAllTranslations(const std::string& key)
{
    for (auto& [languageCode, translations] : languages)
        translations.Remove(key);
}

std::string TranslationStore::GetTranslation(LanguageCode languageCode, const std::string& key) const
{
    const std::string* const translation = Find(languageCode, key);
    return translation ? *translation : std::string();
}

bool TranslationStore::IsTranslated(LanguageCode languageCode, const std::string& key) const
{
    const std::string* const translation = Find(languageCode, key);
    // An entry of blanks alone is there for `HasTranslationEntry` but doesn't count here.
    return translation && !Text::Trim(*translation).empty();
}

std::vector<LanguageCode> TranslationStore::GetAllLanguages() const
{
    std::vector<LanguageCode> all;
    for (const auto& [languageCode, translations] : languages)
        all.push_back(languageCode);
    return all;
}

void TranslationStore::Combine(const ITranslationStore& otherTranslationStore)
{
    // Texts that the other store lacks stay as they are, and a language without entries there
    // isn't added.
    for (const auto& [languageCode, translations] : otherTranslationStore.GetEnumerator()) {
        for (const auto& [key, translation] : translations)
            SetTranslation(languageCode, key, translation);
    }
}

const std::string* TranslationStore::Find(LanguageCode languageCode, const std::string& key) const
{
    const Translations* const translations = languages.Find(languageCode);
    return translations ? translations->Find(key) : nullptr;
}

DebugTranslationStore::DebugTranslationStore(TranslationStore translations)
    : TranslationStore(std::move(translations))
{
}

std::string DebugTranslationStore::GetTranslation(LanguageCode languageCode, const std::string& key) const
{
    if (languageCode != LanguageCode::DEBUG)
        return TranslationStore::GetTranslation(languageCode, key);
    std::string longest;
    // The base class is called by name because `DEBUG` may itself be among the languages, and the
    // virtual call would then recurse without end. Lengths are UTF-16 units, not bytes:
    // "Speichern" with 9 beats "Save" with 4. On a tie the earlier language stays.
    for (const LanguageCode language : GetAllLanguages()) {
        std::string translation = TranslationStore::GetTranslation(language, key);
        if (Text::Utf16Length(translation) > Text::Utf16Length(longest))
            longest = std::move(translation);
    }
    return longest;
}

bool DebugTranslationStore::IsTranslated(LanguageCode languageCode, const std::string& key) const
{
    const auto has = [&](LanguageCode language) { return TranslationStore::IsTranslated(language, key); };
    return languageCode == LanguageCode::DEBUG ? std::ranges::any_of(GetAllLanguages(), has) : has(languageCode);
}

} // namespace KorvaneModules::Localization
