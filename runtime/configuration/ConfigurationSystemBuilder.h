#pragma once

#include "composition/ISystemBuilder.h"
#include "runtime/configuration/ConfigurationEvents.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/device/ISystemInfo.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::Configuration {

struct ConfigurationSystem final : Foundation::ISystem {
    Ref<IConfigurationGetterFactory> configurationGetterFactory;
    /// The repository too.
    Ref<PuzzleGames::Configuration::IConfigurationManager> configurationManager;
    Ref<IConfigurationRepository> configurationRepository;
    Ref<IConfigurationUpdateController> configurationUpdateController;
    Ref<IConfigurationEvents> configurationEvents;

    static void Describe(TypeDescription<ConfigurationSystem>& type);
};

/// The game's tuning from a document that can be replaced from afar. When it is built, a configuration holds: the
/// stored one, or the shipped one after a start that crashed, after an update of the app, and when nothing readable is
/// stored.
class ConfigurationSystemBuilder final : public Foundation::ISystemBuilder {
public:
    ConfigurationSystemBuilder(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
        Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> applicationLifeCycleEvents);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(ConfigurationSystem); }

    static void Describe(TypeDescription<ConfigurationSystemBuilder>& type);

private:
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> applicationLifeCycleEvents;
};

} // namespace KorvaneModules::Configuration
