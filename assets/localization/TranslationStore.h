#pragma once

#include "assets/localization/LanguageCode.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::Localization {

/// Translations by language and text key.
class ITranslationStore {
public:
    using Translations = OrderedMap<std::string, std::string>;
    using Languages = OrderedMap<LanguageCode, Translations>;

    virtual ~ITranslationStore() = default;

    virtual void SetTranslation(LanguageCode languageCode, const std::string& key, std::string translation) = 0;
    virtual bool HasTranslationEntry(LanguageCode languageCode, const std::string& key) const = 0;
    virtual void RemoveTranslation(LanguageCode languageCode, const std::string& key) = 0;
    /// From every language.
    virtual void RemoveAllTranslations(const std::string& key) = 0;
    /// Empty when there is none.
    virtual std::string GetTranslation(LanguageCode languageCode, const std::string& key) const = 0;
    /// There is an entry with more than white space.
    virtual bool IsTranslated(LanguageCode languageCode, const std::string& key) const = 0;
    virtual const Languages& GetEnumerator() const = 0;
    virtual std::vector<LanguageCode> GetAllLanguages() const = 0;
    /// Takes over all that the other one has, in place of its own.
    virtual void Combine(const ITranslationStore& otherTranslationStore) = 0;
};

class TranslationStore : public ITranslationStore {
public:
    void SetTranslation(LanguageCode languageCode, const std::string& key, std::string translation) override;
    bool HasTranslationEntry(LanguageCode languageCode, const std::string& key) const override;
    void RemoveTranslation(LanguageCode languageCode, const std::string& key) override;
    void RemoveAllTranslations(const std::string& key) override;
    std::string GetTranslation(LanguageCode languageCode, const std::string& key) const override;
    bool IsTranslated(LanguageCode languageCode, const std::string& key) const override;
    const Languages& GetEnumerator() const override { return languages; }
    std::vector<LanguageCode> GetAllLanguages() const override;
    void Combine(const ITranslationStore& otherTranslationStore) override;

private:
    const std::string* Find(LanguageCode languageCode, const std::string& key) const;

    Languages languages;
};

/// Has one language more, `DEBUG`: of each text the longest translation, to see what doesn't fit.
class DebugTranslationStore final : public TranslationStore {
public:
    explicit DebugTranslationStore(TranslationStore translations = {});

    std::string GetTranslation(LanguageCode languageCode, const std::string& key) const override;
    bool IsTranslated(LanguageCode languageCode, const std::string& key) const override;
};

} // namespace KorvaneModules::Localization
