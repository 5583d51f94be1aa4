/*
 * Keeps the text formatters and picks those for a language by asking each one whether it applies.
 * The picked list is a copy, so whoever holds on to it has to ask again after AddFormatter.
 */
#pragma once

#include "assets/localization/ILanguageFormatter.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace KorvaneModules::Localization {

using LanguageFormatters = std::vector<Ref<ILanguageFormatter>>;

class ILanguageFormatterPicker {
public:
    virtual ~ILanguageFormatterPicker() = default;

    virtual void AddFormatter(Ref<ILanguageFormatter> languageFormatter) = 0;
    /// In the order in which they were added.
    virtual LanguageFormatters GetFormattersForLanguage(LanguageCode languageCode) const = 0;
};

class LanguageFormatterPicker final : public ILanguageFormatterPicker {
public:
    void AddFormatter(Ref<ILanguageFormatter> languageFormatter) override
    {
        // Not checked for duplicates: a formatter that is added twice is also picked twice.
        formatters.push_back(std::move(languageFormatter));
    }
    LanguageFormatters GetFormattersForLanguage(LanguageCode languageCode) const override
    {
        LanguageFormatters applying = formatters;
        // Works on the copy, so the others stay registered for the next language, and keeps the
        // order of the rest.
        std::erase_if(applying, [=](const auto& formatter) { return !formatter->DoesApplyToLanguage(languageCode); });
        return applying;
    }

private:
    LanguageFormatters formatters;
};

} // namespace KorvaneModules::Localization
