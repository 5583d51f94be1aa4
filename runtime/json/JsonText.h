#pragma once

#include "runtime/json/JsonValue.h"

#include <concepts>
#include <string>
#include <string_view>
#include <thread>

/// Between JSON as text and JSON as values. May be used from any thread.
class JsonText {
public:
    /// Lists and tables inside one another may go this deep; a deeper text counts as broken.
    static constexpr int DepthLimit = 512;

    /// Null when the text is empty or broken off or its structure is wrong. Commas may be missing or too many, and what
    /// follows the first value is ignored. A malformed number or \u escape throws `KorvaneModules::JSON::DataError`.
    static JsonValue Read(std::string_view text);

    /// Without spaces, or with each value on a line of its own, `indent` spaces further in than its parent.
    static std::string Write(const JsonValue& value, bool prettyPrint = false, int indent = 0);
    static std::string Write(const JsonTable& table, bool prettyPrint = false, int indent = 0);
    static std::string Write(const JsonList& list, bool prettyPrint = false, int indent = 0);

    /// That thread keeps the buffer that it writes in from one text to the next; all others take a new one each time.
    static void SetMainThreadId(std::thread::id thread);
};

/// Any map from text to text.
template <class Map>
concept MapOfTexts = requires(const Map& map) {
    { map.begin()->first } -> std::convertible_to<std::string>;
    { map.begin()->second } -> std::convertible_to<std::string>;
};

template <MapOfTexts Map> JsonTable TableOfTexts(const Map& texts)
{
    JsonTable table;
    for (const auto& [key, text] : texts)
        table.Set(key, text);
    return table;
}

std::string toJson(const JsonTable& table);
std::string toJson(const JsonList& list);
std::string toPrettyJson(const JsonTable& table);
std::string toPrettyJson(const JsonList& list);
template <MapOfTexts Map> std::string toJson(const Map& texts)
{
    return toJson(TableOfTexts(texts));
}
template <MapOfTexts Map> std::string toPrettyJson(const Map& texts)
{
    return toPrettyJson(TableOfTexts(texts));
}
/// None when the text holds no object.
std::optional<JsonTable> hashtableFromJson(std::string_view text);
/// None when the text holds no list.
std::optional<JsonList> arrayListFromJson(std::string_view text);
