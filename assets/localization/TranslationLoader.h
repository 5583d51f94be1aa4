#pragma once

#include "assets/localization/TranslationStore.h"

namespace KorvaneModules::Localization {

class IResourcesLoader {
public:
    virtual ~IResourcesLoader() = default;

    /// Empty when there is none.
    virtual std::string LoadTextAssetContents(const std::string& fileName) const = 0;
};

/// A text of the authored content or, where that has none of the name, one that the build has baked.
class ResourceLoader final : public IResourcesLoader {
public:
    std::string LoadTextAssetContents(const std::string& fileName) const override;
};

class ITranslationLoader {
public:
    virtual ~ITranslationLoader() = default;

    /// A new store with that one language. False, and none, when it isn't shipped or its file is broken.
    [[nodiscard]] virtual bool TryLoadTranslations(
        LanguageCode languageCode, Ref<ITranslationStore>& translationStore) const = 0;
};

class TranslationLoader final : public ITranslationLoader {
public:
    explicit TranslationLoader(Ref<IResourcesLoader> resourcesLoader);

    bool TryLoadTranslations(LanguageCode languageCode, Ref<ITranslationStore>& translationStore) const override;

private:
    const Ref<IResourcesLoader> resourcesLoader;
};

} // namespace KorvaneModules::Localization
