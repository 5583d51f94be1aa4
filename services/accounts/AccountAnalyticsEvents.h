#pragma once

#include "analytics/events/EventParameters.h"
#include "services/accounts/IExternalAccount.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

struct ExternalUserRegistrationBase {
    explicit ExternalUserRegistrationBase(const ExternalUser& user)
        : AccountType(user.AccountType)
    {
    }

    ::KorvaneAnalytics::RequiredParam<std::string> AccountType;

    static void Describe(TypeDescription<ExternalUserRegistrationBase>& type);
};

/// A login with a provider.
struct ExternalUserRegisteredEvent : ExternalUserRegistrationBase {
    using ExternalUserRegistrationBase::ExternalUserRegistrationBase;

    static void Describe(TypeDescription<ExternalUserRegisteredEvent>& type);
};

/// A logout that the player has asked for.
struct ExternalUserDeregisteredEvent : ExternalUserRegistrationBase {
    using ExternalUserRegistrationBase::ExternalUserRegistrationBase;

    static void Describe(TypeDescription<ExternalUserDeregisteredEvent>& type);
};

/// A logout that the player hasn't asked for.
struct ExternalUserDeregisteredExternallyEvent : ExternalUserRegistrationBase {
    using ExternalUserRegistrationBase::ExternalUserRegistrationBase;

    static void Describe(TypeDescription<ExternalUserDeregisteredExternallyEvent>& type);
};

} // namespace KorvaneModules::ExternalAccountsSynchronization

namespace KorvaneModules::ProfileSynchronization::Analytics {

struct ProfileEventBase {
    ProfileEventBase(std::string profileId, std::string profileAvatarType)
        : ProfileId(std::move(profileId))
        , ProfileAvatarType(std::move(profileAvatarType))
    {
    }

    ::KorvaneAnalytics::RequiredParam<std::string> ProfileId;
    ::KorvaneAnalytics::RequiredParam<std::string> ProfileAvatarType;

    static void Describe(TypeDescription<ProfileEventBase>& type);
};

struct ProfileCreatedEvent : ProfileEventBase {
    using ProfileEventBase::ProfileEventBase;

    static void Describe(TypeDescription<ProfileCreatedEvent>& type);
};

struct ProfileEditedEvent : ProfileEventBase {
    using ProfileEventBase::ProfileEventBase;

    static void Describe(TypeDescription<ProfileEditedEvent>& type);
};

} // namespace KorvaneModules::ProfileSynchronization::Analytics

namespace KorvaneModules::AccountModule {

struct DeleteAccountFailedAnalyticEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> FailReason;
    ::KorvaneAnalytics::RequiredParam<std::string> AccountType;

    static void Describe(TypeDescription<DeleteAccountFailedAnalyticEvent>& type);
};

struct DeleteAccountSucceedAnalyticEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> AccountType;

    static void Describe(TypeDescription<DeleteAccountSucceedAnalyticEvent>& type);
};

} // namespace KorvaneModules::AccountModule
