#pragma once

#include "assets/localization/ILanguageFormatter.h"

namespace KorvaneModules::Localization {

// Scripts without blanks get "\r" wherever a label may end a line: never inside a run of ASCII, and with at least so
// many characters between two.
inline constexpr int MIN_EAST_ASIA_CHARACTER_LINE_LENGTH = 4;

class ChineseWordWrappingFormatter final : public ILanguageFormatter {
public:
    bool DoesApplyToLanguage(LanguageCode languageCode) const override;
    std::string ApplyFormatting(std::string_view value) const override;
};

class JapaneseWordWrappingFormatter final : public ILanguageFormatter {
public:
    bool DoesApplyToLanguage(LanguageCode languageCode) const override;
    std::string ApplyFormatting(std::string_view value) const override;
};

} // namespace KorvaneModules::Localization
