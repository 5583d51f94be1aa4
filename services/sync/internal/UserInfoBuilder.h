#pragma once

#include "services/accounts/IExternalAccountRepository.h"
#include "services/cloud/records/UserRecords.h"

namespace KorvaneModules::UserSynchronization {

/// Gathers what the web service is told of the external login.
class UserInfoBuilder {
public:
    explicit UserInfoBuilder(Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts);

    /// None while nobody is logged in.
    Ref<KorvaneCloud::Api::UserInformationDTO> BuildUserInfo() const;

private:
    const Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts;
};

class UserInfoHashBuilder {
public:
    /// Changes when the web service has to be told again.
    static std::string BuildHash(const KorvaneCloud::Api::UserInformationDTO& info);
};

} // namespace KorvaneModules::UserSynchronization
