#pragma once

#include "assets/localization/LanguageCode.h"
#include "engine/device/SystemLanguage.h"

namespace KorvaneModules::Localization {

/// Each gives `N` for what it doesn't know.
class LanguageCodeParser {
public:
    /// "PT_BR", in any case.
    static LanguageCode ParseLanguageCodeString(std::string_view text);
    /// The exact name of a system language: "English".
    static LanguageCode ParseLanguageNameString(std::string_view languageName);
    static LanguageCode ParseSystemLanguage(Engine::SystemLanguage systemLanguage);
};

} // namespace KorvaneModules::Localization
