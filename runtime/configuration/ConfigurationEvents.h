#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <exception>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

namespace KorvaneModules::Configuration {

/// A class that holds one module of the configuration document.
struct ConfigurationModule {
    std::string Name;
    Engine::TypeId Type = typeid(void);
};

/// A module can't be read. The reason is nested in it.
class ConfigurationDeserializeException final : public std::runtime_error, public std::nested_exception {
public:
    ConfigurationDeserializeException()
        : std::runtime_error("Failed to deserialize configuration module")
    {
    }
};

/// A module of the stored document that can't be read; the shipped one holds in its place.
struct ConfigurationConflict {
    Configuration::ConfigurationModule ConfigurationModule;
    /// None when it is absent or no table.
    std::optional<JsonTable> ConflictingConfiguration;
    std::optional<JsonTable> FallbackConfiguration;
    std::exception_ptr Exception;

    /// What the error is about, without the words that all of them begin with.
    std::string Reason() const;
};

struct ConfigurationConflicts {
    std::vector<ConfigurationConflict> Conflicts;
};

class IConfigurationEvents {
public:
    virtual ~IConfigurationEvents() = default;
    virtual Event<const ConfigurationConflicts&>& ConfigurationConflict() = 0;

    static void Describe(TypeDescription<IConfigurationEvents>&) { }
};

class ConfigurationEvents final : public IConfigurationEvents {
public:
    Event<const ConfigurationConflicts&>& ConfigurationConflict() override { return configurationConflict; }
    void SendConfigurationConflict(const ConfigurationConflicts& conflicts) { configurationConflict.Raise(conflicts); }

private:
    Event<const ConfigurationConflicts&> configurationConflict;
};

} // namespace KorvaneModules::Configuration
