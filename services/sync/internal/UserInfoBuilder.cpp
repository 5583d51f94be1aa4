/*
 * Collects the facts about the external login that the web service gets, and reduces them to one
 * hash. UserRegistrator sends the record and keeps the hash, so that a later pass can tell by
 * comparing hashes whether something has changed.
 */
#include "services/sync/internal/UserInfoBuilder.h"

#include "engine/text/Hashes.h"
#include "engine/text/Text.h"

namespace KorvaneModules::UserSynchronization {

using ExternalAccountsSynchronization::ExternalUser;
using KorvaneCloud::Api::UserInformationDTO;

UserInfoBuilder::UserInfoBuilder(Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts)
    : externalAccounts(std::move(externalAccounts))
{
}

Ref<UserInformationDTO> UserInfoBuilder::BuildUserInfo() const
{
    if (!externalAccounts->IsSessionValid() || !externalAccounts->HasValidUser())
        return nullptr;
    const Ref<const ExternalUser> user = externalAccounts->GetUser();
    auto info = MakeRef<UserInformationDTO>();
    info->DisplayName = user->DisplayName;
    info->ExternalId = user->Id;
    info->AccessToken = user->AccessToken;
    info->AccountType = user->AccountType;
    std::vector<std::string>& friendIds = info->FriendIds.emplace();
    // The friends' order is kept and reaches the hash, so the same friends in another order count
    // as a change.
    for (const ExternalUser& person : externalAccounts->GetFriendsUsers())
        friendIds.push_back(person.Id);
    return info;
}

std::string UserInfoHashBuilder::BuildHash(const UserInformationDTO& info)
{
    const std::string friends = info.FriendIds ? Engine::Text::Join(*info.FriendIds, "") : "";
    // With another order of these parts, a stored hash would no longer match and the user would be
    // registered again.
    return Engine::Hashes::Of(Engine::HashKind::Sha1,
        info.ExternalId.value_or("") + info.AccessToken.value_or("") + friends + info.DisplayName.value_or(""));
}

} // namespace KorvaneModules::UserSynchronization
