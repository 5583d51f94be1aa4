/*
 * Translates between languages and their names through one table, in which a language's number is
 * its position. A new language therefore needs its name at the same place in the table.
 */
#include "engine/device/SystemLanguage.h"

#include <algorithm>
#include <iterator>

namespace Engine {

namespace {

/// In the order of their numbers.
constexpr std::string_view Names[] = {"Afrikaans", "Arabic", "Basque", "Belarusian", "Bulgarian", "Catalan", "Chinese",
    "Czech", "Danish", "Dutch", "English", "Estonian", "Faroese", "Finnish", "French", "German", "Greek", "Hebrew",
    "Hungarian", "Icelandic", "Indonesian", "Italian", "Japanese", "Korean", "Latvian", "Lithuanian", "Norwegian",
    "Polish", "Portuguese", "Romanian", "Russian", "SerboCroatian", "Slovak", "Slovenian", "Spanish", "Swedish", "Thai",
    "Turkish", "Ukrainian", "Vietnamese", "ChineseSimplified", "ChineseTraditional", "Hindi", "Unknown"};
// Unknown has to stay the last value. This catches a missing name, but not two that are swapped.
static_assert(std::size(Names) == static_cast<size_t>(SystemLanguage::Unknown) + 1);

} // namespace

std::string_view NameOf(SystemLanguage language)
{
    const auto number = static_cast<size_t>(language);
    // A negative number turns into a huge one in the cast, so it too ends up as "Unknown".
    return number < std::size(Names) ? Names[number] : Names[static_cast<size_t>(SystemLanguage::Unknown)];
}

std::optional<SystemLanguage> FindSystemLanguage(std::string_view name)
{
    const auto* const found = std::find(std::begin(Names), std::end(Names), name);
    // The distance from the start is the number: "Arabic" gives 1. The spelling must match
    // exactly.
    return found == std::end(Names) ? std::nullopt
                                    : std::optional(static_cast<SystemLanguage>(found - std::begin(Names)));
}

} // namespace Engine
