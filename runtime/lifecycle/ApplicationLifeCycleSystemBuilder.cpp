/*
 * Assembles the lifecycle system from the stored preference string up to the events object. Build
 * does more than construct: it also changes the stored boot record, so it belongs once in each
 * run. A second call before the boot is over would record the last run as not completed.
 */
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/lifecycle/ApplicationLifeCycleEvents.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::ApplicationLifeCycle {

using namespace Configuration::Recovery;
using namespace KorvanePrefs;

void ApplicationLifeCycleSystemBuilder::System::Describe(TypeDescription<System>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&System::foundationApplicationLifeCycleEvents>("foundationApplicationLifeCycleEvents")
        .Gives<&System::applicationLifeCycleEvents>("applicationLifeCycleEvents");
}

Ref<Foundation::ISystem> ApplicationLifeCycleSystemBuilder::Build()
{
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations" // Only the older class has both names.
    // The arguments are built from the inside out, so the store has loaded its record before the
    // events object transfers it.
    const auto events = MakeRef<Foundation::ApplicationLifeCycleEvents>(
#pragma clang diagnostic pop
        MakeRef<BootSessionStoreStore>(MakeRef<LocalStorageJSONObject<SessionDto>>(
            MakeRef<PlayerPrefsSignedString>(DOMAIN_NAMESPACE, "BootSession"))));
    auto system = MakeRef<System>();
    // The older interface derives from the newer one, so one reference converts to both members.
    system->foundationApplicationLifeCycleEvents = events;
    system->applicationLifeCycleEvents = events;
    return system;
}

void ApplicationLifeCycleSystemBuilder::Describe(TypeDescription<ApplicationLifeCycleSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::ApplicationLifeCycle
