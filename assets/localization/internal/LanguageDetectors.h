#pragma once

#include "assets/localization/LanguageCode.h"
#include "assets/localization/internal/PlatformQueries.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Localization {

/// Tells which language the player would like, whether the game has it or not.
class ILanguageDetector {
public:
    virtual ~ILanguageDetector() = default;
    virtual LanguageCode DetectLanguage() const = 0;
};

/// That of the device, with its country where there is a code for both.
class LanguageDetector final : public ILanguageDetector {
public:
    LanguageDetector(Ref<IApplicationQuery> applicationQuery, Ref<ISystemInfoQuery> systemInfoQuery);

    LanguageCode DetectLanguage() const override;

private:
    const Ref<IApplicationQuery> applicationQuery;
    const Ref<ISystemInfoQuery> systemInfoQuery;
};

/// What a developer has asked for goes before what another detector says.
class ConsoleCommandLanguageDetector final : public ILanguageDetector {
public:
    explicit ConsoleCommandLanguageDetector(Ref<ILanguageDetector> decoratee);

    /// `N`: none.
    void SetDesiredLanguage(LanguageCode languageCode) { desiredLanguage = languageCode; }
    LanguageCode DetectLanguage() const override;

private:
    const Ref<ILanguageDetector> decoratee;
    LanguageCode desiredLanguage = LanguageCode::N;
};

/// The one that is chosen in an editor.
class EditorLanguageDetector final : public ILanguageDetector {
public:
    explicit EditorLanguageDetector(Ref<IEditorPreferencesQuery> editorPreferencesQuery);

    LanguageCode DetectLanguage() const override;

private:
    const Ref<IEditorPreferencesQuery> editorPreferencesQuery;
};

} // namespace KorvaneModules::Localization
