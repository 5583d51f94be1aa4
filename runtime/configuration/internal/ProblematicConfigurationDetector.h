#pragma once

#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::Configuration::Recovery {

/// A downloaded configuration that crashes the game must not keep it from starting for ever.
class ProblematicConfigurationDetector {
public:
    ProblematicConfigurationDetector(IConfigurationUpdateController& configurationUpdateController,
        const ApplicationLifeCycle::IApplicationLifeCycleEvents& applicationLifeCycleEvents);

    /// Before the stored configuration is first read.
    void DeleteDownloadedConfigIfCrashOnBootLastSession() const;
    void Execute() const { DeleteDownloadedConfigIfCrashOnBootLastSession(); }

private:
    IConfigurationUpdateController& configurationUpdateController;
    const ApplicationLifeCycle::IApplicationLifeCycleEvents& applicationLifeCycleEvents;
};

} // namespace KorvaneModules::Configuration::Recovery
