/*
 * Hides the values of the given keys in two ways. Mask scans raw text without parsing it, so the
 * text may break off anywhere; it keeps the key and replaces the value. Remove works on a parsed
 * document and drops key and value together.
 */
#include "services/cloud/SecretFields.h"

#include <algorithm>

namespace KorvaneModules::KorvaneCloud {

namespace {

constexpr const char* WhiteSpace = " \t\r\n";

/// Up to the comma or bracket that follows the JSON value at the beginning, or else all.
size_t LengthOfValue(std::string_view text)
{
    int depth = 0;
    bool isInText = false;
    for (size_t i = 0; i < text.size(); ++i) {
        const char character = text[i];
        // A backslash takes the next character with it, so that an escaped quote doesn't end the
        // text. For 12,"b":3} the scan stops at the comma and gives 2. A closing bracket at depth
        // 0 belongs to what surrounds the value.
        if (isInText && character == '\\')
            ++i;
        else if (character == '"')
            isInText = !isInText;
        else if (isInText)
            continue;
        else if (character == '{' || character == '[')
            ++depth;
        else if (character == '}' || character == ']' ? depth-- == 0 : character == ',' && depth == 0)
            return i;
    }
    return text.size();
}

} // namespace

SecretFields::SecretFields(std::vector<std::string> keys)
    : keys(std::move(keys))
{
}

std::string SecretFields::Mask(std::string text) const
{
    for (const std::string& key : keys) {
        const std::string quoted = '"' + key + '"';
        std::string masked;
        std::string_view rest = text;
        for (size_t at = rest.find(quoted); at != std::string_view::npos; at = rest.find(quoted)) {
            masked += rest.substr(0, at + quoted.size());
            rest.remove_prefix(at + quoted.size());
            const size_t colon = rest.find_first_not_of(WhiteSpace);
            // Without a colon the match is a value that equals the key, or the text breaks off
            // there, and nothing is replaced. With the key b, {"a":1,"b":2} becomes
            // {"a":1,"b":"***"}.
            if (colon != std::string_view::npos && rest[colon] == ':') {
                masked += ":\"***\"";
                rest.remove_prefix(colon + 1 + LengthOfValue(rest.substr(colon + 1)));
            }
        }
        // The rest is a view into the text, so it has to be appended before the text is replaced.
        // The next key then searches the masked result.
        text = masked.append(rest);
    }
    return text;
}

JsonValue SecretFields::Remove(JsonValue document) const
{
    if (JsonList* const list = document.As<JsonList>()) {
        for (JsonValue& item : *list)
            item = Remove(std::move(item));
    } else if (const JsonTable* const table = document.As<JsonTable>()) {
        // The table is built anew without the secret entries, and the values that stay are
        // searched in turn.
        std::vector<JsonTable::Entry> kept;
        for (const auto& [key, value] : *table) {
            if (std::ranges::count(keys, key) == 0)
                kept.push_back({key, Remove(value)});
        }
        return JsonTable(std::move(kept));
    }
    return document;
}

} // namespace KorvaneModules::KorvaneCloud
