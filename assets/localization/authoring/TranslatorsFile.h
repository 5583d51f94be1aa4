#pragma once

#include "assets/localization/LanguageCode.h"
#include "assets/localization/authoring/SourceInfoStore.h"

namespace KorvaneModules::Localization {

/// What a translator edits, `Translations/DE.txt` of the content. Each line is a text, quoted as in JSON; `#` begins
/// a line that is a note:
///
///     "Your coins: {0}" = "Deine Münzen: {0}"
///     "Free" in "price" = "Gratis"
struct TranslatorsFile {
    static constexpr const char* Folder = "Translations";

    struct Entry {
        SourceInfo source;
        std::string translation;
        int line = 0;

        /// As it stands in the file.
        std::string ToText() const;
    };

    std::string path;
    LanguageCode language = LanguageCode::N;
    std::vector<Entry> entries;

    /// Throws, with file and line, when a line is no entry or the file isn't named after a language.
    static TranslatorsFile Read(const std::string& path);
    static std::vector<TranslatorsFile> ReadAll(const std::string& contentFolder);
    /// Writes what the game loads into `folder`: "Keys", "EN" with the source texts, and one file for each of these.
    static void Bake(const std::vector<TranslatorsFile>& files, const std::string& folder);
    /// In quotes, on one line.
    static std::string Quoted(std::string_view text);
};

} // namespace KorvaneModules::Localization
