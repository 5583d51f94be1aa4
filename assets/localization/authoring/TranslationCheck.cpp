/*
 * Compares each translators' file with the source texts and gathers a message per fault. The
 * source texts are checked once, when the checker is made. Each file is then walked twice: by its
 * own entries, for what is wrong with them, and by the source texts, for what it lacks. Both sides
 * meet through the generated key, so text and context must match.
 */
#include "assets/localization/authoring/TranslationCheck.h"

#include "engine/text/Text.h"
#include "engine/ui/FontCheck.h"

#include <fmt/ranges.h>
#include <set>

namespace KorvaneModules::Localization {

using Engine::Text;
using Entry = TranslatorsFile::Entry;

namespace {

/// From each "{" to its "}"; a brace without a partner counts as one, too.
std::set<std::string_view> Placeholders(std::string_view text)
{
    // A set, so order and repeats don't matter when two texts are compared: "{0} of {1}" equals
    // "{1} von {0}". The views point into the given text, which must outlive them.
    std::set<std::string_view> placeholders;
    for (size_t at = text.find_first_of("{}"); at != std::string_view::npos; at = text.find_first_of("{}")) {
        // A "}" met first has no partner and ends where it starts. In "a } {0} {" the parts are
        // "}", "{0}" and "{".
        const size_t end = text[at] == '{' ? text.find('}', at) : at;
        const size_t length = end == std::string_view::npos ? 1 : end - at + 1;
        placeholders.insert(text.substr(at, length));
        text.remove_prefix(at + length);
    }
    return placeholders;
}

class Checker {
public:
    explicit Checker(const SourceInfoStore& sourceTexts)
        : sourceTexts(sourceTexts)
    {
        for (const auto& [key, source] : sourceTexts) {
            // Each source text needs at least one source, here and in `Check`, since the first is
            // named as its place.
            CheckCharacters(source.Sources.front(), source.Text);
            allSourceTexts += source.Text;
        }
    }

    void Check(const TranslatorsFile& file)
    {
        OrderedMap<std::string, const Entry*> entries;
        std::string allTexts = allSourceTexts; // Those show where a download lacks a translation.
        for (const Entry& entry : file.entries) {
            const std::string place = fmt::format("{}:{}", file.path, entry.line);
            const std::string key = SourceInfoStore::GenerateKey(entry.source);
            // The first entry of a key holds the place and is the only one looked into; later ones
            // are just reported with its line. It is added even when its source text is gone.
            if (!entries.TryAdd(key, &entry))
                Fault(place, "line {} translates this already; keep one: {}", entries.At(key)->line, entry.ToText());
            else if (!sourceTexts.HasSourceInfo(key))
                Fault(place, "no code or data has this source text any more; remove the line {}", entry.ToText());
            else
                CheckEntry(place, entry);
            allTexts += entry.translation;
        }
        for (const auto& [key, source] : sourceTexts) {
            // An entry with an empty translation is in the map and so isn't reported again here.
            // The suggested line has "…" where the translation goes.
            if (!entries.Contains(key))
                Fault(file.path, "for {} add the line {}", source.Sources.front(), Entry{source, "…"}.ToText());
        }
        // Asked once for the whole language, because the space depends on all its characters
        // together.
        if (!fonts.FitsLetterTexture(allTexts))
            Fault(file.path, "the characters of this language don't fit the letter texture");
    }

    std::vector<std::string> faults;

private:
    void CheckEntry(const std::string& place, const Entry& entry)
    {
        if (Text::Trim(entry.translation).empty())
            Fault(place, "the translation is missing: {}", entry.ToText());
        else if (Placeholders(entry.translation) != Placeholders(entry.source.Text))
            Fault(place, "the placeholders differ: {}", entry.ToText());
        CheckCharacters(place, entry.translation);
    }

    void CheckCharacters(const std::string& place, const std::string& text)
    {
        if (const std::string missing = fonts.MissingCharacters(text); !missing.empty())
            Fault(place, "no font has \"{}\" of {}", missing, TranslatorsFile::Quoted(text));
    }

    template <class... Values>
    void Fault(const std::string& place, fmt::format_string<Values...> format, Values&&... values)
    {
        faults.push_back(place + ": " + fmt::format(format, std::forward<Values>(values)...));
    }

    const SourceInfoStore& sourceTexts;
    std::string allSourceTexts;
    Engine::FontCheck fonts;
};

} // namespace

std::vector<std::string> CheckTranslations(
    const SourceInfoStore& sourceTexts, const std::vector<TranslatorsFile>& files)
{
    Checker checker(sourceTexts);
    // One checker serves all files, so faults of the source texts come first and only once.
    for (const TranslatorsFile& file : files)
        checker.Check(file);
    // A member isn't moved on return by itself; without the move the list would be copied.
    return std::move(checker.faults);
}

} // namespace KorvaneModules::Localization
