#include "services/ServiceTypes.h"

#include "engine/types/TypeModule.h"
#include "services/accounts/AccountAnalyticsEvents.h"
#include "services/accounts/AccountSystemBuilder.h"
#include "services/accounts/DefaultProfileData.h"
#include "services/accounts/ExternalAccountsSynchronizationConfiguration.h"
#include "services/accounts/ExternalAccountsSynchronizationSystemBuilder.h"
#include "services/accounts/ProfileSynchronizationSystemBuilder.h"

void RegisterAccountTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::AccountModule;
    using namespace KorvaneModules::ExternalAccountsSynchronization;
    using namespace KorvaneModules::ProfileSynchronization;
    using namespace KorvaneModules::ProfileSynchronization::Analytics;

    module.Add<AccountTypeConfiguration, ExternalAccountsSynchronizationConfiguration, ExternalUserRegistrationBase,
        ExternalUserRegisteredEvent, ExternalUserDeregisteredEvent, ExternalUserDeregisteredExternallyEvent,
        ExternalAccountsSynchronizationSystem, ExternalAccountsSynchronizationSystemBuilder>();
    module.Add<AvatarFeatures, Avatar, ProfileData, DefaultProfileData, ProfileEventBase, ProfileCreatedEvent,
        ProfileEditedEvent, ProfileSynchronizationSystem, ProfileSynchronizationSystemBuilder>();
    module.Add<DeleteAccountFailedAnalyticEvent, DeleteAccountSucceedAnalyticEvent, AccountSystem,
        AccountSystemBuilder>();
}
