#pragma once

#include "runtime/json/JsonValue.h"

#include <string>
#include <string_view>

namespace KorvaneModules::JSON {

/// Writes one value as text. All characters are ASCII: stored files and the web service compare and sign them.
class JsonWriter {
public:
    /// It writes in the room that `buffer` has.
    JsonWriter(bool prettyPrint, int indent, std::string buffer = {});

    void Write(const JsonValue& value);
    void Write(const JsonTable& table);
    void Write(const JsonList& list);
    std::string Take() { return std::move(out); }

private:
    void AppendNumber(double number);
    void WriteText(std::string_view text);
    void WriteEscaped(std::string_view text);
    void BreakLine();

    std::string out;
    bool prettyPrint;
    int indent;
    int depth = 0;
};

} // namespace KorvaneModules::JSON
