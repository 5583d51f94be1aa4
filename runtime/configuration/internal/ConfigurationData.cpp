/*
 * Reads the version of a document at once and its modules only on demand, each into a new object.
 * Merging and the check for a usable document work on the raw tables.
 */
#include "runtime/configuration/internal/ConfigurationData.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigurationEvents.h"
#include "runtime/json/JsonSerializer.h"

namespace KorvaneModules::Configuration {

void ConfigurationVersion::Describe(Engine::TypeDescription<ConfigurationVersion>& type)
{
    type.Json<&ConfigurationVersion::Version>("Version");
}

ConfigurationData::ConfigurationData(const JsonTable& rawConfiguration)
    : rawConfiguration(rawConfiguration)
{
    // Only a reference to the table is kept, so the table has to outlive this object.
    JsonSerializer::ApplyHashtableToObject(configurationVersion, rawConfiguration);
}

Engine::AnyRef ConfigurationData::GetJsonObject(std::string_view key, Engine::TypeId type) const
{
    const JsonValue* const module = rawConfiguration.Find(key);
    if (!module)
        return nullptr;
    try {
        // Neither of these may pass for an absent module: a download would leave a feature with blank settings.
        if (!module->As<JsonTable>())
            throw JSON::DataError("The module is no table");
        Engine::AnyRef instance = JsonSerializer::HashtableToObject(type, *module);
        if (!instance)
            throw JSON::DataError("The module is of an unknown type");
        return instance;
    } catch (const std::exception&) {
        // Thrown inside the handler on purpose: std::nested_exception captures the exception being
        // handled, and ConfigurationConflict::Reason later takes its text.
        throw ConfigurationDeserializeException();
    }
}

JsonTable ConfigurationData::Merge(const JsonTable& newer, JsonTable older)
{
    // `older` is a copy, so the caller's table stays as it is. With A=2 over A=1, B=1 the result
    // is A=2, B=1. "Version" is replaced like any other key.
    for (const auto& [key, value] : newer)
        older.Set(key, value);
    return older;
}

std::string ConfigurationData::FindFault(const JsonTable& rawConfiguration)
{
    try {
        // Constructing it is the whole test: only the version is read, so a faulty module isn't
        // noticed here.
        const ConfigurationData data(rawConfiguration);
        return {};
    } catch (const JSON::DataError& error) {
        return error.what();
    }
}

} // namespace KorvaneModules::Configuration
