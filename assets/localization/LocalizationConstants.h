/*
 * Gathers the default language, the file names, the preference keys and the folder paths of
 * localization. The names are compile-time constants, while the paths are put together at each
 * call from the engine's application folder.
 */
#pragma once

#include "assets/localization/LanguageCode.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <string>

namespace KorvaneModules::Localization {

/// The game needs the key file and the bundle; the rest are the names that translation tools use.
struct LocalizationConstants {
    // `L` and `StringFormatter` name `EN` themselves for their fallbacks, so changing this value
    // alone doesn't change those.
    static constexpr LanguageCode DEFAULT_LANGUAGE = LanguageCode::EN;
    static constexpr const char* FILENAME_KEYS = "Keys";
    static constexpr const char* ASSET_BUNDLE_ID = "LocalizedTranslations";

    static constexpr const char* EDITOR_PREF_KEY_LANGUAGE = "Korvane_Editor_Localization_Language";
    static constexpr const char* FILENAME_ARCHIVE_POSTFIX = "_Archive";
    static constexpr const char* FILENAME_SOURCE_INFO_STORE = "SourceInfoStore";
    static constexpr const char* FILENAME_MANUAL_INFO_STORE = "ManualInfoStore";
    static constexpr const char* FILENAME_SUPPORTED_LANGUAGES = "SupportedLanguages";
    static constexpr const char* FILENAME_WHITELIST_POSTFIX = "_Whitelist";
    static constexpr const char* FILENAME_DO_NOT_TRACK = "DoNotTrack";
    static constexpr const char* PLAYER_PREFS_SOURCE_GROUP_KEY = "InitialSourceGroupToSelect";
    static constexpr const char* DEFAULT_SOURCE_GROUP = "Default";

    // A function and not a constant, as the application folder is only asked for at run time. The
    // square brackets are part of the folder's name.
    static std::string PATH_TO_SOURCE_DATA() { return InDataFolder("[Localization]/Sources"); }
    static std::string PATH_TO_RUNTIME_DATA() { return InDataFolder("[Localization]/Runtime/Resources"); }
    static std::string PATH_TO_EDITOR_DATA() { return InDataFolder("[Localization]/Editor"); }

private:
    // Puts the application folder before a relative path, so that the three paths above share one
    // root.
    static std::string InDataFolder(std::string_view path)
    {
        return Engine::Paths::Combine(Engine::Folders::Application(), path);
    }
};

} // namespace KorvaneModules::Localization
