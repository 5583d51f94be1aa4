#include "services/ServiceTypes.h"

#include "engine/types/Types.h"
#include "services/accounts/AccountTypes.h"
#include "services/cloud/CloudTypes.h"
#include "services/misc/MiscTypes.h"
#include "services/settings/UserSettingsTypes.h"
#include "services/sync/SyncTypes.h"
#include "services/timers/TimerTypes.h"

using Engine::Types;

void RegisterServiceTypes()
{
    RegisterCloudTypes(Types::AddModule("com.vudaradidave.cloud"));
    RegisterSyncTypes(Types::AddModule("com.vudaradidave.cloud-synchronization"));
    RegisterAccountTypes(Types::AddModule("com.vudaradidave.accounts"));
    RegisterMiscTypes(Types::AddModule("com.vudaradidave.web-utilities"));
    KorvaneModules::UserSettings::RegisterUserSettingsTypes(Types::AddModule("com.vudaradidave.user-settings"));
    KorvaneModules::TimeTracking::RegisterTimerTypes(Types::AddModule("com.vudaradidave.time-tracking"));
}
