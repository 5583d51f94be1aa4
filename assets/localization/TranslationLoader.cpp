/*
 * Turns a language code into a filled translation store in two steps: one class finds the text of
 * a named file, the other fetches the language's file and the file of keys and hands both to the
 * deserializer. Between the two an empty text means that there is nothing to read, so an absent
 * file and an unreadable one both end as false.
 */
#include "assets/localization/TranslationLoader.h"

#include "assets/localization/LocalizationConstants.h"
#include "assets/localization/TranslationStoreDeserializer.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "runtime/json/JsonException.h"

namespace KorvaneModules::Localization {

using Engine::Files;
using Engine::Resources;

std::string ResourceLoader::LoadTextAssetContents(const std::string& fileName) const
{
    if (std::optional<std::string> authored = Resources::LoadText(fileName))
        return std::move(*authored);
    const std::string baked = Engine::Folders::Streaming() + "/Texts/" + fileName + ".json";
    // The name becomes part of a path, so it is tested before the disk is asked.
    if (!Resources::IsSafePath(fileName) || !Files::Exists(baked))
        return {};
    try {
        return Files::ReadText(baked);
    } catch (const Engine::FileError& error) {
        Engine::Log::Error("A file of texts can't be read: {}", error.what());
        return {};
    }
}

TranslationLoader::TranslationLoader(Ref<IResourcesLoader> resourcesLoader)
    : resourcesLoader(std::move(resourcesLoader))
{
}

bool TranslationLoader::TryLoadTranslations(LanguageCode languageCode, Ref<ITranslationStore>& translationStore) const
{
    // Cleared first, so that no earlier store of the caller outlives a failure. The deserializer
    // throws before the assignment below, which leaves this null then, too.
    translationStore = nullptr;
    const std::string name(NameOf(languageCode));
    const std::string translations = resourcesLoader->LoadTextAssetContents(name);
    if (translations.empty())
        return false;
    const std::string keys = resourcesLoader->LoadTextAssetContents(LocalizationConstants::FILENAME_KEYS);
    if (keys.empty())
        return false;
    try {
        translationStore =
            TranslationStoreDeserializer::DeserializeTranslationsWithKeyMap({{name, translations}}, keys);
        return true;
    } catch (const JSON::DataError& error) {
        Engine::Log::Error("The language {} can't be loaded: {}", name, error.what());
        return false;
    }
}

} // namespace KorvaneModules::Localization
