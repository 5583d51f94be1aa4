#include "services/settings/internal/StoredJson.h"

#include "engine/core/Log.h"
#include "runtime/json/JsonSerializer.h"
#include "services/settings/IStorage.h"

namespace KorvaneModules::UserSettings {

JsonValue ReadStoredJson(IStorage& storage, std::string_view key)
{
    try {
        return JsonText::Read(storage.GetSecuredString(key, ""));
    } catch (const JSON::DataError& error) {
        Engine::Log::Warning("A stored entry can't be read: {}", error.what());
        return {};
    }
}

} // namespace KorvaneModules::UserSettings
