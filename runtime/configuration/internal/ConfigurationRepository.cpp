/*
 * Swaps in new configuration instances and finds them by type.
 */
#include "runtime/configuration/internal/ConfigurationRepository.h"

namespace KorvaneModules::Configuration {

void ConfigurationRepository::Set(int32_t newVersion, ConfigurationTypeMap newTypeMap)
{
    version = newVersion;
    std::swap(typeMap, newTypeMap); // The old instances go last.
    // Raised last, so a listener already reads the new version and the new instances.
    configurationUpdated.Raise();
}

Engine::AnyRef ConfigurationRepository::FindConfig(Engine::TypeId type) const
{
    const Engine::AnyRef* const found = typeMap.Find(type);
    return found ? *found : nullptr;
}

} // namespace KorvaneModules::Configuration
