#pragma once

#include "runtime/json/JsonValue.h"

#include <string>
#include <string_view>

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
};

std::string toJson(const JsonTable& table);
std::string toJson(const JsonList& list);
std::string toPrettyJson(const JsonTable& table);
std::string toPrettyJson(const JsonList& list);
/// None when the text holds no object.
std::optional<JsonTable> hashtableFromJson(std::string_view text);
/// None when the text holds no list.
std::optional<JsonList> arrayListFromJson(std::string_view text);
