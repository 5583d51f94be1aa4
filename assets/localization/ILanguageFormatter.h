#pragma once

#include "assets/localization/LanguageCode.h"

#include <string>

namespace KorvaneModules::Localization {

/// Works on every text of its languages, translated or not, before the game gets it.
class ILanguageFormatter {
public:
    virtual ~ILanguageFormatter() = default;

    virtual bool DoesApplyToLanguage(LanguageCode languageCode) const = 0;
    virtual std::string ApplyFormatting(std::string_view value) const = 0;
};

} // namespace KorvaneModules::Localization
