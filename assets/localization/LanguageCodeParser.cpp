/*
 * Finds the language code for a code's text, for a system language or for that language's name. A
 * name is first looked up as a system language, which then picks its code from a table; codes are
 * compared with the names in `NameOf`.
 */
#include "assets/localization/LanguageCodeParser.h"

#include "engine/text/Text.h"

#include <iterator>

namespace KorvaneModules::Localization {

using enum LanguageCode;

LanguageCode LanguageCodeParser::ParseLanguageCodeString(std::string_view text)
{
    // The names are in upper case, so "pt_br" finds PT_BR. The whole text must match: "PT-BR"
    // gives `N`.
    const std::string name = Engine::Text::ToUpper(text);
    for (int number = 0; number <= static_cast<int>(DEBUG); ++number) {
        if (const auto code = static_cast<LanguageCode>(number); NameOf(code) == name)
            return code;
    }
    return N;
}

LanguageCode LanguageCodeParser::ParseLanguageNameString(std::string_view languageName)
{
    const std::optional<Engine::SystemLanguage> language = Engine::FindSystemLanguage(languageName);
    return language ? ParseSystemLanguage(*language) : N;
}

LanguageCode LanguageCodeParser::ParseSystemLanguage(Engine::SystemLanguage systemLanguage)
{
    // By the number of the system language. Basque, Faroese, Latvian and Hindi haven't their usual codes here; files
    // are named after these.
    constexpr LanguageCode Codes[] = {AF, AR, BA, BE, BG, CA, ZH, CS, DA, NL, EN, ET, FA, FI, FR, DE, EL, HE, HU, IS,
        ID, IT, JA, KO, LA, LT, NO, PL, PT, RO, RU, SH, SK, SL, ES, SV, TH, TR, UK, VI, ZH_HANS, ZH_HANT, N, N};
    // Keeps the table as long as the system enum, whose last value is `Unknown`; the order still
    // has to be kept by hand.
    static_assert(std::size(Codes) == static_cast<size_t>(Engine::SystemLanguage::Unknown) + 1);

    const auto number = static_cast<size_t>(systemLanguage);
    return number < std::size(Codes) ? Codes[number] : N;
}

} // namespace KorvaneModules::Localization
