/*
 * Describes the account and profile events for analytics: under which name an event is sent and
 * which fields go with it. Events with common fields derive from a base that declares the
 * parameters, and the concrete types add just a name. The two events for deleting an account have
 * no such base and list their parameters themselves.
 */
#include "services/accounts/AccountAnalyticsEvents.h"

#include "analytics/events/EventSchema.h"

using KorvaneAnalytics::EventSchema;

namespace KorvaneModules::ExternalAccountsSynchronization {

// Gets no event name, because it only carries the parameter that the three events below have in
// common.
void ExternalUserRegistrationBase::Describe(TypeDescription<ExternalUserRegistrationBase>& type)
{
    EventSchema(type).Parameter<&ExternalUserRegistrationBase::AccountType>("AccountType");
}

void ExternalUserRegisteredEvent::Describe(TypeDescription<ExternalUserRegisteredEvent>& type)
{
    // Is links the event to its base before the schema names it. The name is a string of its own,
    // so renaming the class does not change it.
    EventSchema(type.Is<ExternalUserRegistrationBase>()).Named("externalUserRegistered");
}

void ExternalUserDeregisteredEvent::Describe(TypeDescription<ExternalUserDeregisteredEvent>& type)
{
    EventSchema(type.Is<ExternalUserRegistrationBase>()).Named("externalUserDeregistered");
}

void ExternalUserDeregisteredExternallyEvent::Describe(TypeDescription<ExternalUserDeregisteredExternallyEvent>& type)
{
    EventSchema(type.Is<ExternalUserRegistrationBase>()).Named("externalUserDeregisteredExternally");
}

} // namespace KorvaneModules::ExternalAccountsSynchronization

namespace KorvaneModules::ProfileSynchronization::Analytics {

void ProfileEventBase::Describe(TypeDescription<ProfileEventBase>& type)
{
    // A parameter added here concerns both profile events, the created and the edited one.
    EventSchema(type)
        .Parameter<&ProfileEventBase::ProfileId>("ProfileId")
        .Parameter<&ProfileEventBase::ProfileAvatarType>("ProfileAvatarType");
}

void ProfileCreatedEvent::Describe(TypeDescription<ProfileCreatedEvent>& type)
{
    EventSchema(type.Is<ProfileEventBase>()).Named("profileCreated");
}

void ProfileEditedEvent::Describe(TypeDescription<ProfileEditedEvent>& type)
{
    EventSchema(type.Is<ProfileEventBase>()).Named("profileEdited");
}

} // namespace KorvaneModules::ProfileSynchronization::Analytics

namespace KorvaneModules::AccountModule {

void DeleteAccountFailedAnalyticEvent::Describe(TypeDescription<DeleteAccountFailedAnalyticEvent>& type)
{
    // FailReason is what sets this event apart from its counterpart below. AccountType is declared
    // in both, so a change to it has to be made twice.
    EventSchema(type)
        .Named("deleteAccountFailed")
        .Parameter<&DeleteAccountFailedAnalyticEvent::FailReason>("FailReason")
        .Parameter<&DeleteAccountFailedAnalyticEvent::AccountType>("AccountType");
}

void DeleteAccountSucceedAnalyticEvent::Describe(TypeDescription<DeleteAccountSucceedAnalyticEvent>& type)
{
    EventSchema(type)
        .Named("deleteAccountSucceed")
        .Parameter<&DeleteAccountSucceedAnalyticEvent::AccountType>("AccountType");
}

} // namespace KorvaneModules::AccountModule
