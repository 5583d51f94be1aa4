#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"
#include "runtime/lifecycle/BootSessionStoreStore.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

void RegisterLifeCycleTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;
    module.Add<ApplicationLifeCycle::IApplicationLifeCycleEvents, Foundation::IApplicationLifeCycleEvents,
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder::System,
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder, Configuration::Recovery::SessionDto>();
}
