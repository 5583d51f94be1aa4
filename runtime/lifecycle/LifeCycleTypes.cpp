/*
 * Registers the lifecycle interfaces, the system with its builder, and the stored session record
 * with a type module.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"
#include "runtime/lifecycle/BootSessionStoreStore.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations" // An older name is registered too.

void RegisterLifeCycleTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;
    // The concrete events class isn't listed: Build makes it directly and hands it out through the
    // two interfaces.
    module.Add<ApplicationLifeCycle::IApplicationLifeCycleEvents, Foundation::IApplicationLifeCycleEvents,
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder::System,
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder, Configuration::Recovery::SessionDto>();
}

#pragma clang diagnostic pop
