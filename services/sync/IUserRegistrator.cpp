/*
 * Gives the cloud user its short name and maps its fields to the JSON keys of the web service.
 */
#include "services/sync/IUserRegistrator.h"

#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::UserSynchronization {

std::string CloudUser::GetFirstName(size_t maxLength) const
{
    // A missing display name counts as empty. The cut comes after the split, so "Ada Lovelace"
    // with a limit of 2 gives "Ad".
    return Engine::Text::Utf16Part(Engine::Text::Split(DisplayName.value_or(""), ' ').front(), 0, maxLength);
}

void CloudUser::Describe(TypeDescription<CloudUser>& type)
{
    type.Json<&CloudUser::CloudId>("_id")
        .Json<&CloudUser::ExternalId>("externalId")
        .Json<&CloudUser::AccountType>("accountType")
        .Json<&CloudUser::DisplayName>("displayName")
        .Json<&CloudUser::AuthSecret>("authSecret")
        .Json<&CloudUser::PushEnabled>("pushEnabled");
}

} // namespace KorvaneModules::UserSynchronization
