/*
 * Queries the runtime assemblies for marked classes and pairs the name in the attribute with the
 * type's id. The scan runs anew at every call, so callers keep the list.
 */
#include "runtime/configuration/ConfigurationTypesCollector.h"

#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/types/AssembliesScanner.h"

namespace KorvaneModules::Configuration {

std::vector<ConfigurationModule> ConfigurationTypesCollector::Collect()
{
    ReflectionUtilities::TypeQueryObject query;
    query.AssemblyFilter = ReflectionUtilities::AssemblyFilter::Runtime;
    query.HasAttributes = {typeid(Korvane::ConfigProviderAttribute)};
    std::vector<ConfigurationModule> modules;
    for (const ReflectionUtilities::Type& type :
        ReflectionUtilities::RuntimeAssembliesScannerFactory::Create()->GetTypes(query)) {
        // Makes one entry for each attribute, so a class that carries two stands for two modules.
        for (const auto* const attribute : type.GetAttributes<Korvane::ConfigProviderAttribute>())
            modules.push_back({attribute->Name, type.Info().id});
    }
    return modules;
}

} // namespace KorvaneModules::Configuration
