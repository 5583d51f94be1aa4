#pragma once

#include "engine/text/Text.h"
#include "runtime/json/JsonText.h"
#include "tests/support/TestService.h"

#include <string>
#include <vector>

namespace CrashFixture {

/// All that the service has taken, the oldest first.
inline std::vector<JsonTable> ReportsOf(const TestService& service)
{
    std::vector<JsonTable> reports;
    for (const std::string& line : Engine::Text::Split(service.Run({"crashes"}), '\n')) {
        if (!line.empty())
            reports.push_back(hashtableFromJson(line).value());
    }
    return reports;
}

/// Of a table in a table; empty when either is missing.
inline std::string TextAt(const JsonTable& table, std::string_view outer, std::string_view inner)
{
    const JsonTable* const found = table[outer].As<JsonTable>();
    return found ? (*found)[inner].ToText() : "";
}

} // namespace CrashFixture
