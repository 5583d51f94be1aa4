/*
 * Reads the translators' text files into entries and bakes them into the JSON lists that the game
 * loads. ReadAll calls Read for each file, and Read hands each line that is neither blank nor a
 * note to ReadEntry, which eats it from the left with Take and TakeQuoted. Bake pools the entries
 * of all files in one store, then writes the keys and, for each language, the texts in the same
 * order. ToText and Quoted go the other way, from an entry back to a line.
 */
#include "assets/localization/authoring/TranslatorsFile.h"

#include "assets/localization/LanguageCodeParser.h"
#include "assets/localization/LocalizationConstants.h"
#include "assets/localization/TranslationStore.h"
#include "engine/text/Text.h"
#include "runtime/json/JsonText.h"

#include <fmt/format.h>
#include <set>
#include <stdexcept>

namespace KorvaneModules::Localization {

using Engine::Files;
using Engine::Paths;
using Engine::Text;

namespace {

/// Takes the word off the line, with the blanks behind it, when the line begins with it.
bool Take(std::string_view& line, std::string_view word)
{
    // A miss leaves the line as it was, so the caller can try another word at the same place.
    if (!line.starts_with(word))
        return false;
    line = Text::Trim(line.substr(word.size()));
    return true;
}

bool TakeQuoted(std::string_view& line, std::string& text)
{
    if (!line.starts_with('"'))
        return false;
    // An escape is stepped over as a pair. In "a\"b" the index goes 1, 2, 4, 5, so the quote at 3
    // doesn't end the text and the one at 5 does.
    for (size_t i = 1; i < line.size(); i += line[i] == '\\' ? 2 : 1) {
        if (line[i] == '"') {
            // The outer quotes stay in, as JsonText is given a whole JSON string and undoes the
            // escapes itself.
            const std::string_view quoted = line.substr(0, i + 1);
            text = JsonText::Read(quoted).ToText();
            return Take(line, quoted);
        }
    }
    return false;
}

TranslatorsFile::Entry ReadEntry(std::string_view line)
{
    TranslatorsFile::Entry entry;
    // The context is optional: without "in" the second half holds at once, with it a quoted text
    // has to follow. `"Free" in "price" = "Gratis"` gives the text Free, the context price and the
    // translation Gratis.
    const bool hasSource =
        TakeQuoted(line, entry.source.Text) && (!Take(line, "in") || TakeQuoted(line, entry.source.Context));
    // The last test refuses anything left over behind the translation.
    if (!hasSource || !Take(line, "=") || !TakeQuoted(line, entry.translation) || !line.empty())
        throw std::runtime_error(R"(a line is written "source text" = "translation")");
    return entry;
}

} // namespace

std::string TranslatorsFile::Entry::ToText() const
{
    const std::string context = source.Context.empty() ? "" : " in " + Quoted(source.Context);
    return Quoted(source.Text) + context + " = " + Quoted(translation);
}

TranslatorsFile TranslatorsFile::Read(const std::string& path)
{
    // The language comes from the file's name alone, so it is checked before any content is read.
    TranslatorsFile file{path, LanguageCodeParser::ParseLanguageCodeString(Paths::NameWithoutEnding(path))};
    if (file.language == LanguageCode::N)
        throw std::runtime_error(path + ": the file has to be named after a language code, such as DE or PT_BR");
    int number = 0;
    for (const std::string& wholeLine : Text::Split(Files::ReadText(path), '\n')) {
        // Counted before blank lines and notes are skipped, so the number is the one an editor
        // shows.
        ++number;
        const std::string_view line = Text::Trim(wholeLine);
        if (line.empty() || line.starts_with('#'))
            continue;
        try {
            file.entries.emplace_back(ReadEntry(line)).line = number;
        } catch (const std::exception& error) {
            throw std::runtime_error(fmt::format("{}:{}: {}", path, number, error.what()));
        }
    }
    return file;
}

std::vector<TranslatorsFile> TranslatorsFile::ReadAll(const std::string& contentFolder)
{
    std::vector<TranslatorsFile> files;
    for (const std::string& path : Files::List(Paths::Combine(contentFolder, Folder), "*.txt"))
        files.push_back(Read(path));
    return files;
}

void TranslatorsFile::Bake(const std::vector<TranslatorsFile>& files, const std::string& folder)
{
    // Sorted and without duplicates: a text that is in both DE and FR gives one key. Its order is
    // the order of every list written below.
    std::set<std::string> keys;
    TranslationStore store;
    for (const TranslatorsFile& file : files) {
        for (const Entry& entry : file.entries) {
            const std::string key = SourceInfoStore::GenerateKey(entry.source);
            keys.insert(key);
            // The source text doubles as the translation into the default language, which
            // therefore needs no file of its own.
            store.SetTranslation(LocalizationConstants::DEFAULT_LANGUAGE, key, entry.source.Text);
            store.SetTranslation(file.language, key, entry.translation);
        }
    }

    Files::DeleteFolder(folder); // languages whose file is gone
    Files::CreateFolder(folder, Files::Readers::AsUsual);
    const auto write = [&folder](std::string_view name, const JsonList& texts) {
        Files::WriteText(fmt::format("{}/{}.json", folder, name), toPrettyJson(texts));
    };
    write(LocalizationConstants::FILENAME_KEYS, JsonList(keys.begin(), keys.end()));
    for (const LanguageCode language : store.GetAllLanguages()) {
        JsonList translations;
        // One element for each key, as position is all that ties a text to its key; leaving one
        // out would shift those behind it.
        for (const std::string& key : keys)
            translations.emplace_back(store.GetTranslation(language, key));
        write(NameOf(language), translations);
    }
}

std::string TranslatorsFile::Quoted(std::string_view text)
{
    // Backslashes go first. The other way round, the backslash just put before a quote would be
    // doubled too, and the quote would end the text when read.
    const std::string escaped = Text::Replace(Text::Replace(text, "\\", "\\\\"), "\"", "\\\"");
    // An entry has to stay on one line, because Read splits the file at line breaks before it
    // looks at quotes.
    return "\"" + Text::Replace(escaped, "\n", "\\n") + "\"";
}

} // namespace KorvaneModules::Localization
