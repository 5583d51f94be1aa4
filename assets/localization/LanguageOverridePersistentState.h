#pragma once

#include "assets/localization/LanguageCode.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::Localization {

/// What the console commands chose last. The choice of the language doesn't look at it.
struct LanguageOverridePersistentState final : Korvane::IPersistableState<LanguageOverridePersistentState> {
    bool UseOverrideLanguage = false;
    LanguageCode OverrideLanguageCode = LanguageCode::N;

    /// The cloud's choice counts.
    void MergeFromOther(
        const LanguageOverridePersistentState& newest, const Ref<LanguageOverridePersistentState>& last) override;

    static void Describe(TypeDescription<LanguageOverridePersistentState>& type);
};

} // namespace KorvaneModules::Localization
