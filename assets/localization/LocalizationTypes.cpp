/*
 * Adds the localization types to the engine's type module in three groups: the language with its
 * saved override and console commands, the runtime with its system and builder, and the authoring
 * stores with their entries.
 */
#include "assets/AssetTypes.h"

#include "assets/localization/LanguageOverridePersistentState.h"
#include "assets/localization/LocalizationSystemBuilder.h"
#include "assets/localization/authoring/ManualInfoStore.h"
#include "assets/localization/authoring/SourceInfoStore.h"
#include "assets/localization/internal/ConsoleCommands.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::Localization {

void RegisterLocalizationTypes(Engine::TypeModule& module)
{
    module.Add<LanguageCode, LanguageOverridePersistentState, ConsoleCommands>();
    module.Add<ILocalizationRuntime, LocalizationSystem, LocalizationSystemBuilder>();
    module.Add<SourceInfo, SourceInfoStore, ManualInfo, ManualInfoStore>();
}

} // namespace KorvaneModules::Localization
