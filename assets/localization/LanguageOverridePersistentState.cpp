/*
 * Merges the saved language override and describes how it is stored. The flag and the language are
 * both taken from the newest state, so they can't come from two different saves.
 */
#include "assets/localization/LanguageOverridePersistentState.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace KorvaneModules::Localization {

void LanguageOverridePersistentState::MergeFromOther(
    const LanguageOverridePersistentState& newest, const Ref<LanguageOverridePersistentState>&)
{
    UseOverrideLanguage = newest.UseOverrideLanguage;
    OverrideLanguageCode = newest.OverrideLanguageCode;
}

void LanguageOverridePersistentState::Describe(TypeDescription<LanguageOverridePersistentState>& type)
{
    // These short keys are the stored format; under other keys, values saved earlier would no
    // longer be found.
    type.Attribute(Korvane::SettingsProviderAttribute{"cclo"})
        .Json<&LanguageOverridePersistentState::UseOverrideLanguage>("uol")
        .Json<&LanguageOverridePersistentState::OverrideLanguageCode>("olc");
}

} // namespace KorvaneModules::Localization
