#pragma once

#include "runtime/json/JsonValue.h"

#include <stdexcept>

namespace KorvaneModules::KorvaneCloud {

/// Throws for a key that is there already: two parties that claim one field is a mistake of ours.
inline void AddFields(JsonTable& table, const JsonTable& fields)
{
    for (const auto& [key, value] : fields) {
        if (table.Contains(key))
            throw std::invalid_argument("Key duplication when adding: " + key);
        table.Set(key, value);
    }
}

} // namespace KorvaneModules::KorvaneCloud
