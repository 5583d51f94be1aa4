/*
 * Loads the shipped configuration on first use and returns the same parsed table afterwards.
 */
#include "runtime/configuration/internal/EmbeddedConfiguration.h"

#include "engine/resources/Resources.h"
#include "runtime/json/JsonText.h"

#include <stdexcept>

namespace KorvaneModules::Configuration {

const JsonTable& EmbeddedConfigurationRuntimeGetter::Get()
{
    if (!defaultConfiguration) {
        defaultConfiguration = hashtableFromJson(Engine::Resources::LoadText(ResourcePath).value_or(""));
        // The member stays empty when parsing gives nothing, so a later call tries the resource
        // again.
        if (!defaultConfiguration)
            throw std::runtime_error(std::string("The game lacks its own configuration: ") + ResourcePath);
    }
    return *defaultConfiguration;
}

} // namespace KorvaneModules::Configuration
