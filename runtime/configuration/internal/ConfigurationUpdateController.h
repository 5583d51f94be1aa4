#pragma once

#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/configuration/internal/ConfigurationRepository.h"
#include "runtime/configuration/internal/EmbeddedConfiguration.h"
#include "runtime/configuration/internal/PersistentConfiguration.h"

namespace KorvaneModules::Configuration {

/// Keeps the stored document valid over the life of an installation, and the repository in step with it.
class ConfigurationUpdateController final : public IConfigurationUpdateController {
public:
    ConfigurationUpdateController(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
        std::vector<ConfigurationModule> modules, Ref<ConfigurationRepository> repository,
        Ref<ConfigurationEvents> events);

    /// Once, before anybody asks for a configuration.
    void Initialize();
    void Update(const JsonTable& rawConfiguration) override;
    void ResetRepository() override;

private:
    void PopulateRepository();

    PersistentConfiguration persistentConfiguration;
    EmbeddedConfigurationRuntimeGetter embeddedConfiguration;
    const ConfigurationFactory factory;
    const Ref<ConfigurationRepository> repository;
    const Ref<ConfigurationEvents> events;
};

} // namespace KorvaneModules::Configuration
