/*
 * Creates one type module per service package and hands it to the function that fills it.
 */
#include "services/ServiceTypes.h"

#include "engine/types/Types.h"

using Engine::Types;

void RegisterServiceTypes()
{
    // The string names the module, and the function called with it supplies the types. A new
    // package needs a line here and a declaration in the header.
    RegisterCloudTypes(Types::AddModule("com.vudaradidave.cloud"));
    RegisterSyncTypes(Types::AddModule("com.vudaradidave.cloud-synchronization"));
    RegisterAccountTypes(Types::AddModule("com.vudaradidave.accounts"));
    RegisterMiscTypes(Types::AddModule("com.vudaradidave.web-utilities"));
    KorvaneModules::UserSettings::RegisterUserSettingsTypes(Types::AddModule("com.vudaradidave.user-settings"));
    KorvaneModules::TimeTracking::RegisterTimerTypes(Types::AddModule("com.vudaradidave.time-tracking"));
}
