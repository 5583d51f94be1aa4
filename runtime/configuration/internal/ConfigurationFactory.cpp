/*
 * Turns a raw configuration document into one typed instance for each module. An instance comes
 * from the main data, from the fallback when reading the main data throws, or from the class's own
 * default when reading gives null. Conflicts and slips gather beside the instances, so the caller
 * decides what to log or send.
 */
#include "runtime/configuration/internal/ConfigurationFactory.h"

#include "engine/types/TypeInfo.h"
#include "engine/types/Types.h"
#include "runtime/configuration/MendingAttribute.h"

#include <fmt/format.h>

namespace KorvaneModules::Configuration {

namespace {

// Copies the module's table, so a conflict doesn't depend on the document it came from.
std::optional<JsonTable> TableOf(const ConfigurationData& data, const ConfigurationModule& module)
{
    const JsonTable* const table = data.RawConfiguration()[module.Name].As<JsonTable>();
    return table ? std::optional(*table) : std::nullopt;
}

} // namespace

ConfigurationFactory::ConfigurationFactory(std::vector<ConfigurationModule> configurationModules)
    : configurationModules(std::move(configurationModules))
{
}

ConfigurationMapResult ConfigurationFactory::GenerateInstances(
    const ConfigurationData& data, const ConfigurationData& fallbackData) const
{
    ConfigurationMapResult result;
    for (const ConfigurationModule& module : configurationModules) {
        Engine::AnyRef instance;
        try {
            instance = data.GetJsonObject(module.Name, module.Type);
        } catch (const ConfigurationDeserializeException&) {
            result.Conflicts.push_back(
                {module, TableOf(data, module), TableOf(fallbackData, module), std::current_exception()});
            // Runs inside the handler, so an error from the fallback isn't caught here and ends
            // the whole call.
            instance = fallbackData.GetJsonObject(module.Name, module.Type);
        }
        const Engine::TypeInfo& type = *Engine::Types::Find(module.Type);
        // Null without an exception gives a default instance, which isn't mended.
        if (!instance)
            instance = type.createShared();
        else if (const auto* const attribute = type.Attribute<MendingAttribute>()) {
            for (const std::string& slip :
                attribute->Mend(instance, fallbackData.GetJsonObject(module.Name, module.Type)))
                result.Slips.push_back(fmt::format("{}: {}", module.Name, slip));
        }
        // The map is keyed by class, so two modules can't share one.
        if (!result.ConfigurationTypeMap.TryAdd(module.Type, std::move(instance)))
            throw std::logic_error("Two configuration modules are of the class " + Engine::TypeName(module.Type));
    }
    return result;
}

} // namespace KorvaneModules::Configuration
