/*
 * Describes the analytics events of synchronization: the name each is logged under, its parameters
 * and, for some, a text that explains it. Each parameter ties a member to a string, and the string
 * is what the event's schema carries. Renaming a member therefore leaves the schema as it was,
 * while changing a string alters it.
 */
#include "services/sync/SynchronizationAnalyticsEvents.h"

#include "analytics/events/EventSchema.h"

using KorvaneAnalytics::EventSchema;

namespace KorvaneModules::CloudSynchronization {

// Its single parameter is declared as required in the struct, so whoever logs the event has to
// know whether this was the first run.
void CloudSynchronizedEvent::Describe(TypeDescription<CloudSynchronizedEvent>& type)
{
    EventSchema(type)
        .Named("cloudSynchronized")
        .Description("Logged whenever the Cloud Synchronization flow completes.")
        .Parameter<&CloudSynchronizedEvent::IsFirstSynchronization>("IsFirstSynchronization",
            "Is this the first time Cloud Synchronization ran on this device for this installation of the game?");
}

} // namespace KorvaneModules::CloudSynchronization

namespace KorvaneModules::DeviceSynchronization::Analytics {

// Marked for an unregistered device, because it is logged while the installation has no id yet.
void CreateOrUpdateRequestEvent::Describe(TypeDescription<CreateOrUpdateRequestEvent>& type)
{
    EventSchema(type)
        .Named("createOrUpdateRequest")
        .UnregisteredDevice()
        .Parameter<&CreateOrUpdateRequestEvent::Url>("Url")
        .Parameter<&CreateOrUpdateRequestEvent::Body>("Body");
}

// Carries the same mark as the request, although the answer may have set the id by the time this
// is logged.
void CreateOrUpdateResponseEvent::Describe(TypeDescription<CreateOrUpdateResponseEvent>& type)
{
    EventSchema(type)
        .Named("createOrUpdateResponse")
        .UnregisteredDevice()
        .Parameter<&CreateOrUpdateResponseEvent::ResponseHeaders>("ResponseHeaders")
        .Parameter<&CreateOrUpdateResponseEvent::ResponseBody>("ResponseBody")
        .Parameter<&CreateOrUpdateResponseEvent::Url>("Url")
        .Parameter<&CreateOrUpdateResponseEvent::Error>("Error")
        .Parameter<&CreateOrUpdateResponseEvent::ReturnCode>("ReturnCode");
}

} // namespace KorvaneModules::DeviceSynchronization::Analytics

namespace KorvaneModules::UserSynchronization {

// Holds the account type and external id as they were before the logout, since afterwards the
// cached user can no longer supply them.
void ExternalUserDeregisteredDueToUnsupportedEvent::Describe(
    TypeDescription<ExternalUserDeregisteredDueToUnsupportedEvent>& type)
{
    EventSchema(type)
        .Named("externalUserDeregisteredDueToUnsupported")
        .Description("Logged when the user was logged out due to updating the app to a version where this account type "
                     "was no longer supported.")
        .Parameter<&ExternalUserDeregisteredDueToUnsupportedEvent::AccountType>("AccountType")
        .Parameter<&ExternalUserDeregisteredDueToUnsupportedEvent::ExternalId>("ExternalId");
}

} // namespace KorvaneModules::UserSynchronization
