#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::KorvaneCloud {

/// Run before a request while the installation has no id.
class IClientDeviceRegistrator {
public:
    virtual ~IClientDeviceRegistrator() = default;
    virtual Fibers::Routine Register() = 0;
};

/// Registering takes a request, so whoever does it is built after the runner, and is handed in here.
class IDeviceRegistratorPropertyInjector {
public:
    virtual ~IDeviceRegistratorPropertyInjector() = default;
    /// It isn't kept alive from here, since it holds the runner in turn.
    virtual void SetDeviceRegistrator(const Ref<IClientDeviceRegistrator>& deviceRegistrator) = 0;
};

} // namespace KorvaneModules::KorvaneCloud
