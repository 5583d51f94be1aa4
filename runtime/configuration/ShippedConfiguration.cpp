/*
 * Reads a single module through a ConfigurationData over the shipped document, so a module that
 * can't be read throws a ConfigurationDeserializeException here too.
 */
#include "runtime/configuration/ShippedConfiguration.h"

#include "runtime/configuration/internal/ConfigurationData.h"
#include "runtime/configuration/internal/EmbeddedConfiguration.h"

namespace KorvaneModules::Configuration {

Engine::AnyRef ReadShippedModule(std::string_view name, Engine::TypeId type)
{
    EmbeddedConfigurationRuntimeGetter embedded;
    return ConfigurationData(embedded.Get()).GetJsonObject(name, type);
}

} // namespace KorvaneModules::Configuration
