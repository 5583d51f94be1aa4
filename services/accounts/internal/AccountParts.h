/*
 * Bundles shared references so that they can be handed around as one value: a copy refers to the
 * same objects, and what one holder changes through it the others see.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "services/accounts/IAccount.h"
#include "services/accounts/IExternalAccountRepository.h"

namespace KorvaneModules::AccountModule {

/// The packages of which the account is the sum, for it, its commands and its monitors.
struct AccountParts {
    // The struct has no constructor, so a positional initialiser list depends on this order of
    // declaration.
    Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts;
    Ref<UserSynchronization::IUserRegistrator> userRegistrator;
    Ref<UserSynchronization::IUserState> userState;
    Ref<UserSynchronization::IUserCache> userCache;
    Ref<UserSynchronization::IUserEvents> userEvents;
    Ref<UserSynchronization::IUserDeletion> userDeletion;
    Ref<DeviceSynchronization::IDeviceCache> deviceCache;
    Ref<DeviceSynchronization::IDeviceState> deviceState;
    Ref<DeviceSynchronization::IDeviceRegistrator> deviceRegistrator;
    Ref<ProfileSynchronization::IProfileAccess> profileAccess;
    Ref<Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::AccountModule
