/*
 * Marks with "\r" where a label in Chinese or Japanese may break. Both formatters run
 * MarkLineEnds, each with its own table; it copies the text character by character and asks
 * MayEndLine once enough have gone by since the last break.
 */
#include "assets/localization/internal/WordWrappingFormatters.h"

#include "engine/text/Text.h"

namespace KorvaneModules::Localization {

using Engine::Text;

namespace {

/// Characters beside which a line must not end.
struct LineRules {
    std::u32string_view notAtStart;
    std::u32string_view notAtEnd;
    // No break on either side of these, which keeps a run such as "……" whole.
    std::u32string_view notSplit;
};

// Sets no notSplit, so that rule bars nothing in Chinese.
constexpr LineRules Chinese = {
    .notAtStart = U"!%),.:;?]}¢°·’'\"†‡›℃∶、。〃〆〕〗〞﹚﹜！＂％＇），．：；？"
                  U"］｝～",
    .notAtEnd = U"$(£¥·‘\"〈《「『【〔〖〝﹙﹛＄（．［｛￡￥",
};

constexpr LineRules Japanese = {
    .notAtStart = U")]｝〕〉》」』】〙〗〟’\"｠»ヽヾーァィゥェォッャュョヮヵヶぁぃぅぇぉっゃゅょ"
                  U"ゎゕゖㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ々〻‐゠–〜?？!！‼⁇⁈⁉・、:;,。.",
    .notAtEnd = U"([｛〔〈《「『【〘〖〝‘\"｟«",
    .notSplit = U"—ー…‥〳〴〵",
};

bool IsIn(std::u32string_view table, char32_t character)
{
    return table.find(character) != std::u32string_view::npos;
}

bool MayEndLine(const LineRules& rules, char32_t character, std::string_view rest)
{
    constexpr char32_t LastAscii = 127;
    // Only the character before the break is tested for ASCII, so a break may still come in front
    // of a Latin word.
    if (character <= LastAscii || IsIn(rules.notAtEnd, character))
        return false;
    if (rest.empty())
        return true;
    // `rest` is a copy of the view, so looking ahead doesn't move the caller on.
    const char32_t next = Text::TakeCharacter(rest);
    return !IsIn(rules.notAtStart, next) && !IsIn(rules.notSplit, character) && !IsIn(rules.notSplit, next);
}

std::string MarkLineEnds(const LineRules& rules, std::string_view text)
{
    std::string marked;
    int length = 0; // since the last place where a line may end
    while (!text.empty()) {
        const char32_t character = Text::TakeCharacter(text);
        Text::Append(marked, character);
        // Counts characters, not bytes. Ten kanji in a row are marked after the 4th and the 8th;
        // where the rules bar the 4th, the count goes on and the 5th is tried.
        if (++length < MIN_EAST_ASIA_CHARACTER_LINE_LENGTH || !MayEndLine(rules, character, text))
            continue;
        // White space gets no mark, yet the count starts anew behind it.
        if (!Text::IsWhiteSpace(character))
            marked += '\r';
        length = 0;
    }
    return marked;
}

} // namespace

bool ChineseWordWrappingFormatter::DoesApplyToLanguage(LanguageCode languageCode) const
{
    using enum LanguageCode;
    return languageCode == ZH || languageCode == ZH_HANS || languageCode == ZH_HANT;
}

std::string ChineseWordWrappingFormatter::ApplyFormatting(std::string_view value) const
{
    return MarkLineEnds(Chinese, value);
}

bool JapaneseWordWrappingFormatter::DoesApplyToLanguage(LanguageCode languageCode) const
{
    return languageCode == LanguageCode::JA;
}

std::string JapaneseWordWrappingFormatter::ApplyFormatting(std::string_view value) const
{
    return MarkLineEnds(Japanese, value);
}

} // namespace KorvaneModules::Localization
