/*
 * Resets the stored configuration when the previous session didn't complete its bootstrapping,
 * whatever the cause was.
 */
#include "runtime/configuration/internal/ProblematicConfigurationDetector.h"

#include "foundation/logging/Log.h"
#include "runtime/configuration/internal/LogCategory.h"

namespace KorvaneModules::Configuration::Recovery {

ProblematicConfigurationDetector::ProblematicConfigurationDetector(
    IConfigurationUpdateController& configurationUpdateController,
    const ApplicationLifeCycle::IApplicationLifeCycleEvents& applicationLifeCycleEvents)
    : configurationUpdateController(configurationUpdateController)
    , applicationLifeCycleEvents(applicationLifeCycleEvents)
{
}

// With `ConfigurationUpdateController` behind the interface, this belongs before `Initialize`,
// which then finds nothing stored and saves the shipped document. Later, the repository would
// already hold instances of the dropped one.
void ProblematicConfigurationDetector::DeleteDownloadedConfigIfCrashOnBootLastSession() const
{
    if (applicationLifeCycleEvents.DidCompleteBootstrappingPreviousSession())
        return;
    KorvaneLogging::Log::Info(LogCategory::Instance(), [] { return "Deleting problematic configuration..."; });
    configurationUpdateController.ResetRepository();
}

} // namespace KorvaneModules::Configuration::Recovery
