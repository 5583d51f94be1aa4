#include "engine/device/DesktopLocale.h"

#include "engine/device/DeviceFacts.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace Engine {

namespace {

using enum SystemLanguage;

constexpr std::pair<std::string_view, SystemLanguage> Languages[] = {{"af", Afrikaans}, {"ar", Arabic}, {"eu", Basque},
    {"be", Belarusian}, {"bg", Bulgarian}, {"ca", Catalan}, {"zh", Chinese}, {"cs", Czech}, {"da", Danish},
    {"nl", Dutch}, {"en", English}, {"et", Estonian}, {"fo", Faroese}, {"fi", Finnish}, {"fr", French}, {"de", German},
    {"el", Greek}, {"he", Hebrew}, {"hu", Hungarian}, {"is", Icelandic}, {"id", Indonesian}, {"it", Italian},
    {"ja", Japanese}, {"ko", Korean}, {"lv", Latvian}, {"lt", Lithuanian}, {"no", Norwegian}, {"nb", Norwegian},
    {"nn", Norwegian}, {"pl", Polish}, {"pt", Portuguese}, {"ro", Romanian}, {"ru", Russian}, {"sr", SerboCroatian},
    {"hr", SerboCroatian}, {"bs", SerboCroatian}, {"sk", Slovak}, {"sl", Slovenian}, {"es", Spanish}, {"sv", Swedish},
    {"th", Thai}, {"tr", Turkish}, {"uk", Ukrainian}, {"vi", Vietnamese}, {"hi", Hindi}, {"zh_CN", ChineseSimplified},
    {"zh_SG", ChineseSimplified}, {"zh_TW", ChineseTraditional}, {"zh_HK", ChineseTraditional}};

std::optional<SystemLanguage> FindLanguage(std::string_view name)
{
    for (const auto& [known, language] : Languages) {
        if (known == name)
            return language;
    }
    return std::nullopt;
}

} // namespace

std::optional<DesktopLocale> DesktopLocale::Parse(std::string_view text)
{
    const std::string_view locale = text.substr(0, text.find_first_of(".@"));
    const std::string_view code = locale.substr(0, locale.find('_'));
    const auto isSmallLetter = [](char letter) { return letter >= 'a' && letter <= 'z'; };
    if (code.size() < 2 || code.size() > 3 || !std::ranges::all_of(code, isSmallLetter))
        return std::nullopt;
    return DesktopLocale{FindLanguage(locale).value_or(FindLanguage(code).value_or(Unknown)), std::string(locale)};
}

std::optional<DesktopLocale> DesktopLocale::FromEnvironment()
{
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (const char* const value = std::getenv(name); value && *value)
            return Parse(value);
    }
    return std::nullopt;
}

void DesktopLocale::HandToDevice()
{
    if (const std::optional<DesktopLocale> desktop = FromEnvironment()) {
        DeviceFacts facts = DeviceFacts::Current();
        facts.language = desktop->language;
        facts.locale = desktop->locale;
        DeviceFacts::Set(std::move(facts));
    }
}

} // namespace Engine
