#pragma once

#include "assets/localization/LanguageCode.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Localization {

class LanguagePrioritiser {
public:
    /// What to try, in this order: PT_BR gives PT_BR, PT, EN.
    static OrderedSet<LanguageCode> CreatePriorityList(LanguageCode desiredLanguageCode);
    /// Without its country or script.
    static LanguageCode GetNonLocaleLanguageCode(LanguageCode languageCode);
};

} // namespace KorvaneModules::Localization
