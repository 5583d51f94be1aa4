/*
 * Lends the cached user's secret and id to outgoing requests. Both classes ask their IUserCache at
 * each call and keep no copy, so a login or logout takes effect with the next call.
 */
#pragma once

#include "services/cloud/IAuthenticationProvider.h"
#include "services/cloud/RequestDecoration.h"
#include "services/sync/IUserRegistrator.h"

// What the cached user adds to requests.

namespace KorvaneModules::UserSynchronization {

class UserAuthenticationProvider final : public KorvaneCloud::AuthenticationProviding::IAuthenticationProvider {
public:
    using Mode = KorvaneCloud::RequestManagement::AuthenticationMode;

    explicit UserAuthenticationProvider(Ref<IUserCache> userCache)
        : userCache(std::move(userCache))
    {
    }

    Mode GetAuthorizationMode() const override { return Mode::User; }
    bool IsAvailable() const override { return userCache->HasValidUser(); }
    std::string GetSecretPart() const override
    {
        // The check comes first because the cache gives a null user while nobody valid is held.
        return IsAvailable() ? userCache->GetUser()->AuthSecret.value_or("") : "";
    }

private:
    const Ref<IUserCache> userCache;
};

class ContextUserIdDecorator final : public KorvaneCloud::RequestManagement::IContextDecorationProvider {
public:
    explicit ContextUserIdDecorator(Ref<IUserCache> userCache)
        : userCache(std::move(userCache))
    {
    }

    // Key and value depend on the same check, so both change over together at a login or logout.
    std::string GetKey() const override { return userCache->HasValidUser() ? "userId" : ""; }
    std::string GetValue() const override
    {
        return userCache->HasValidUser() ? userCache->GetUser()->CloudId.value_or("") : "";
    }

private:
    const Ref<IUserCache> userCache;
};

} // namespace KorvaneModules::UserSynchronization
