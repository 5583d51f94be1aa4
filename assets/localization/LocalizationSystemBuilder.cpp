/*
 * Builds the runtime with the player's translations and connects it to the game. `Build` puts
 * together language detection, word wrapping and format options, loads the best language and wraps
 * the runtime in a `LocalizationSystem`. The system's constructor hands the runtime to `L` and
 * translates the labels, and its subscription translates them again when the translations change.
 * Its destructor takes the runtime out of `L`.
 */
#include "assets/localization/LocalizationSystemBuilder.h"

#include "assets/localization/L.h"
#include "assets/localization/internal/ConsoleCommands.h"
#include "assets/localization/internal/LocalizationRuntime.h"
#include "assets/localization/internal/WordWrappingFormatters.h"
#include "assets/objects/InstantiatorBase.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"

namespace KorvaneModules::Localization {

namespace {

// Labels are translated by their text alone, since `L::_` passes no context.
void TranslateLabels()
{
    Engine::TextLabel::TranslateAll(&L::_);
}

} // namespace

LocalizationSystem::LocalizationSystem(const Ref<LocalizationRuntime>& runtime)
    : localizationRuntime(runtime)
    , translationsChanged(runtime->TranslationsChanged().Subscribe(TranslateLabels))
{
    // Must come before the labels are translated, because they ask `L`, which would have no
    // runtime yet.
    L::SetRuntime(runtime);
    InstantiatorBase::SetLocalization(&L::_);
    TranslateLabels();
}

LocalizationSystem::~LocalizationSystem()
{
    // Labels aren't touched here and keep the text they show; only later calls to `L` notice that
    // the runtime is gone.
    L::SetRuntime(nullptr);
}

void LocalizationSystem::Describe(TypeDescription<LocalizationSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&LocalizationSystem::localizationRuntime>("localizationRuntime");
}

LocalizationSystemBuilder::LocalizationSystemBuilder(
    Ref<StringFormattingOptions> formattingOptions, Ref<Korvane::IUserSettings> userSettings)
    : formattingOptions(std::move(formattingOptions))
    , userSettings(std::move(userSettings))
{
}

Ref<Foundation::ISystem> LocalizationSystemBuilder::Build()
{
    // The runtime and, in development builds, the console commands get this same object, so both
    // work with one detector.
    const auto detector = MakeRef<ConsoleCommandLanguageDetector>(
        MakeRef<LanguageDetector>(MakeRef<ApplicationQuery>(), MakeRef<SystemInfoQuery>()));
    const auto formatterPicker = MakeRef<LanguageFormatterPicker>();
    formatterPicker->AddFormatter(MakeRef<ChineseWordWrappingFormatter>());
    formatterPicker->AddFormatter(MakeRef<JapaneseWordWrappingFormatter>());
    StringFormatter stringFormatter;
    // The options must not be null here, which is why `BuildAlone` passes default ones.
    stringFormatter.ApplyFormatOptions(*formattingOptions);

    const auto runtime = MakeRef<LocalizationRuntime>(
        MakeRef<TranslationLoader>(MakeRef<ResourceLoader>()), detector, formatterPicker, stringFormatter);
    // Loads before the system exists, so the system's constructor can translate the labels
    // straight into the player's language.
    runtime->LoadBestFittingTranslations();
#if QUARLOW_DEVELOPMENT
    ConsoleCommands::SetLocalizationRuntime(runtime);
    ConsoleCommands::SetLanguageDetector(detector);
    ConsoleCommands::SetPersistantState(userSettings);
#endif
    return MakeRef<LocalizationSystem>(runtime);
}

AssetBundleHandler LocalizationSystemBuilder::BuildAssetBundleHandler(const Ref<ILocalizationRuntime>& runtime,
    const Ref<ManualAssetBundles::IManualAssetBundlesHandler>& manualAssetBundlesHandler,
    const Ref<Analytics::Interfaces::IAnalytics>& analytics)
{
    AssetBundleHandler handler(
        manualAssetBundlesHandler, runtime, MakeRef<AssetBundleVerifierWithClientErrorEvent>(analytics));
    handler.Initialize();
    return handler;
}

Ref<Foundation::ISystem> LocalizationSystemBuilder::BuildAlone()
{
    // `Build` passes the user settings only to the console commands, so null is enough here.
    return LocalizationSystemBuilder(MakeRef<StringFormattingOptions>(), nullptr).Build();
}

void LocalizationSystemBuilder::Describe(TypeDescription<LocalizationSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<StringFormattingOptions, Korvane::IUserSettings>(
        "formattingOptions", "userSettings");
}

} // namespace KorvaneModules::Localization
