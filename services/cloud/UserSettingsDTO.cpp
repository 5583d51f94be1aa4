/*
 * Ties each field of the settings to its name in the web service's JSON.
 */
#include "services/cloud/UserSettingsDTO.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::KorvaneCloud::Api {

void UserSettingsDTO::Describe(TypeDescription<UserSettingsDTO>& type)
{
    // Id is the only field whose JSON name differs by more than a small first letter.
    type.Json<&UserSettingsDTO::Id>("_id")
        .Json<&UserSettingsDTO::PrivateSettings>("privateSettings")
        .Json<&UserSettingsDTO::PublicSettings>("publicSettings")
        .Json<&UserSettingsDTO::UserId>("userId")
        .Json<&UserSettingsDTO::Version>("version");
}

} // namespace KorvaneModules::KorvaneCloud::Api
