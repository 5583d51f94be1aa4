/*
 * Holds the analytics events that synchronization logs, as plain structs filled in by whoever logs
 * them. The wrapper around a field says whether a value must be given or may be left out. Each
 * struct's Describe supplies the event's name and parameters, so a new field needs an entry there
 * as well.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::CloudSynchronization {

// Logged when a pass completes.
struct CloudSynchronizedEvent {
    ::KorvaneAnalytics::RequiredParam<bool> IsFirstSynchronization;

    static void Describe(TypeDescription<CloudSynchronizedEvent>& type);
};

} // namespace KorvaneModules::CloudSynchronization

namespace KorvaneModules::DeviceSynchronization::Analytics {

/// An installation without an id tries to register.
struct CreateOrUpdateRequestEvent {
    ::KorvaneAnalytics::OptionalParam<std::string> Url;
    ::KorvaneAnalytics::OptionalParam<std::string> Body;

    static void Describe(TypeDescription<CreateOrUpdateRequestEvent>& type);
};

/// What came of that.
struct CreateOrUpdateResponseEvent {
    /// A JSON object.
    ::KorvaneAnalytics::OptionalParam<std::string> ResponseHeaders;
    ::KorvaneAnalytics::OptionalParam<std::string> ResponseBody;
    ::KorvaneAnalytics::OptionalParam<std::string> Url;
    ::KorvaneAnalytics::OptionalParam<std::string> Error;
    ::KorvaneAnalytics::OptionalParam<int32_t> ReturnCode;

    static void Describe(TypeDescription<CreateOrUpdateResponseEvent>& type);
};

} // namespace KorvaneModules::DeviceSynchronization::Analytics

namespace KorvaneModules::UserSynchronization {

// Both fields are required: the event is about one external account, which takes its type and its
// id together to identify.
struct ExternalUserDeregisteredDueToUnsupportedEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> AccountType;
    ::KorvaneAnalytics::RequiredParam<std::string> ExternalId;

    static void Describe(TypeDescription<ExternalUserDeregisteredDueToUnsupportedEvent>& type);
};

} // namespace KorvaneModules::UserSynchronization
