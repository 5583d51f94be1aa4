/*
 * Builds the configuration system. One repository, one events object and one update controller are
 * made and wired together; the detector and then the controller's Initialize run on them before
 * the system is filled. Systems that ask for a getter, the manager or the repository thus all
 * reach the same object, and see an update without being told of a new one.
 */
#include "runtime/configuration/ConfigurationSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigurationTypesCollector.h"
#include "runtime/configuration/internal/ConfigurationUpdateController.h"
#include "runtime/configuration/internal/ProblematicConfigurationDetector.h"

namespace KorvaneModules {

void PuzzleGames::Configuration::IConfigurationManager::Describe(TypeDescription<IConfigurationManager>& type)
{
    // Inside this class `Configuration` means PuzzleGames::Configuration, so the base has to be
    // named by its full path.
    type.Is<::KorvaneModules::Configuration::IConfigurationRepositoryGetter>();
}

namespace Configuration {

void ConfigurationSystem::Describe(TypeDescription<ConfigurationSystem>& type)
{
    // Each name repeats that of its field; a new service needs both the field and a line here.
    type.Is<Foundation::ISystem>()
        .Gives<&ConfigurationSystem::configurationGetterFactory>("configurationGetterFactory")
        .Gives<&ConfigurationSystem::configurationManager>("configurationManager")
        .Gives<&ConfigurationSystem::configurationRepository>("configurationRepository")
        .Gives<&ConfigurationSystem::configurationUpdateController>("configurationUpdateController")
        .Gives<&ConfigurationSystem::configurationEvents>("configurationEvents");
}

ConfigurationSystemBuilder::ConfigurationSystemBuilder(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
    Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> applicationLifeCycleEvents)
    : systemInfo(std::move(systemInfo))
    , applicationLifeCycleEvents(std::move(applicationLifeCycleEvents))
{
}

Ref<Foundation::ISystem> ConfigurationSystemBuilder::Build()
{
    const auto repository = MakeRef<ConfigurationRepository>();
    const auto events = MakeRef<ConfigurationEvents>();
    const auto controller =
        MakeRef<ConfigurationUpdateController>(systemInfo, ConfigurationTypesCollector::Collect(), repository, events);
    // Has to come before Initialize: after a start that crashed the shipped configuration should
    // hold, so the detector needs its turn at the controller before one is put in force.
    Recovery::ProblematicConfigurationDetector(*controller, *applicationLifeCycleEvents).Execute();
    controller->Initialize();

    auto system = MakeRef<ConfigurationSystem>();
    // The services are handed out only now, so whoever gets them from the system subscribes to
    // their events after Initialize has run.
    system->configurationGetterFactory = MakeRef<ConfigurationGetterFactory>(repository);
    system->configurationManager = repository;
    system->configurationRepository = repository;
    system->configurationUpdateController = controller;
    system->configurationEvents = events;
    return system;
}

void ConfigurationSystemBuilder::Describe(TypeDescription<ConfigurationSystemBuilder>& type)
{
    // Types and names follow the constructor's parameters, in the same order.
    type.Is<Foundation::ISystemBuilder>()
        .Built<SystemInfoHelperModule::ISystemInfo, ApplicationLifeCycle::IApplicationLifeCycleEvents>(
            "systemInfo", "applicationLifeCycleEvents");
}

} // namespace Configuration

} // namespace KorvaneModules
