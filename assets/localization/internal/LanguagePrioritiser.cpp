/*
 * Turns one wished language into the list of those to try, from the most exact to the default.
 */
#include "assets/localization/internal/LanguagePrioritiser.h"

#include "assets/localization/LanguageCodeParser.h"
#include "assets/localization/LocalizationConstants.h"

namespace KorvaneModules::Localization {

OrderedSet<LanguageCode> LanguagePrioritiser::CreatePriorityList(LanguageCode desiredLanguageCode)
{
    OrderedSet<LanguageCode> priorities;
    // The set drops repeats: DE is its own plain language, so it gives only DE, EN.
    priorities.Add(desiredLanguageCode);
    priorities.Add(GetNonLocaleLanguageCode(desiredLanguageCode));
    priorities.Add(LocalizationConstants::DEFAULT_LANGUAGE);
    return priorities;
}

LanguageCode LanguagePrioritiser::GetNonLocaleLanguageCode(LanguageCode languageCode)
{
    const std::string_view name = NameOf(languageCode);
    // Without an underscore find gives npos, and substr then takes the whole name. ZH_HANS is cut
    // to ZH.
    const LanguageCode language = LanguageCodeParser::ParseLanguageCodeString(name.substr(0, name.find('_')));
    return language != LanguageCode::N ? language : languageCode;
}

} // namespace KorvaneModules::Localization
