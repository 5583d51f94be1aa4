#pragma once

#include "runtime/json/JsonValue.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::JSON {

/// Reads one value from text that anybody may have written. Lenient where old documents need it, see `JsonText::Read`.
class JsonReader {
public:
    explicit JsonReader(std::string_view text);

    JsonValue Read();

private:
    // Each returns false when the structure is broken.
    bool ReadValue(JsonValue& value);
    bool ReadTable(JsonValue& value);
    bool ReadList(JsonValue& value);
    /// From behind the opening quote to behind the closing one.
    bool ReadText(std::string& text);
    bool ReadEscape(std::string& text);
    bool ReadWord(std::string_view word);
    JsonValue ReadNumber();

    void SkipSpace();
    /// To the next key, value or closing bracket.
    void SkipSpaceAndCommas();

    const char* at;
    const char* end;
    int depth = 0;
    // What the open lists and tables have so far; each takes its own part away when it closes.
    std::vector<JsonValue> values;
    std::vector<JsonTable::Entry> entries;
};

} // namespace KorvaneModules::JSON
