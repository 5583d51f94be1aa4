/*
 * Adds the configuration types to a type module in three groups: version records, the interfaces
 * that systems ask for, and the systems with their builders. A new service or system of this
 * folder needs its entry here.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/configuration/CloudConfigurationSystemBuilder.h"
#include "runtime/configuration/ConfigurationSystemBuilder.h"
#include "runtime/configuration/internal/ConfigurationData.h"
#include "runtime/configuration/internal/PersistentConfiguration.h"

void RegisterConfigurationTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::Configuration;

    // ConfigurationData has the JSON serializer fill ConfigurationVersion, by the key that its
    // Describe names.
    module.Add<ConfigurationVersion, LastStoredBundleVersion>();
    module.Add<IConfigurationRepository, IConfigurationRepositoryGetter,
        KorvaneModules::PuzzleGames::Configuration::IConfigurationManager, IConfigurationGetterFactory,
        IConfigurationUpdateController, IConfigurationEvents>();
    module.Add<ConfigurationSystem, ConfigurationSystemBuilder,
        KorvaneModules::CloudConfiguration::CloudConfigurationSystem,
        KorvaneModules::CloudConfiguration::CloudConfigurationSystemBuilder>();
}
