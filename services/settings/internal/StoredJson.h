#pragma once

#include "runtime/json/JsonValue.h"

#include <string_view>

namespace KorvaneModules::UserSettings {

class IStorage;

/// Null when nothing is stored under the key or it is broken.
JsonValue ReadStoredJson(IStorage& storage, std::string_view key);

} // namespace KorvaneModules::UserSettings
