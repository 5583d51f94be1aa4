#include "services/cloud/records/UserRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<UserInformationDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserInformationDTO::AccessToken>("accessToken")
        .Json<&UserInformationDTO::ExternalId>("externalId")
        .Json<&UserInformationDTO::PreviousExternalId>("previousExternalId")
        .Json<&UserInformationDTO::MigrateFromExternalId>("migrateFromExternalId")
        .Json<&UserInformationDTO::FriendIds>("friendIds")
        .Json<&UserInformationDTO::DisplayName>("displayName")
        .Json<&UserInformationDTO::PushEnabled>("pushEnabled")
        .Json<&UserInformationDTO::AccountType>("accountType");
}

static void Describe(TypeDescription<CreateOrUpdateUserParameters>& type)
{
    type.Is<ICloudDto>().Json<&CreateOrUpdateUserParameters::User>("user");
}

static void Describe(TypeDescription<BasicCloudUserDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&BasicCloudUserDTO::ExternalId>("externalId")
        .Json<&BasicCloudUserDTO::Id>("_id")
        .Json<&BasicCloudUserDTO::DisplayName>("displayName")
        .Json<&BasicCloudUserDTO::AccountType>("accountType");
}

static void Describe(TypeDescription<CloudUserDTO>& type)
{
    type.Is<BasicCloudUserDTO>()
        .Json<&CloudUserDTO::AuthSecret>("authSecret")
        .Json<&CloudUserDTO::PushEnabled>("pushEnabled");
}

static void Describe(TypeDescription<CreateOrUpdateUserResult>& type)
{
    type.Is<ICloudDto>().Json<&CreateOrUpdateUserResult::User>("user");
}

static void Describe(TypeDescription<UserDeleteParameters>& type)
{
    type.Is<ICloudDto>().Json<&UserDeleteParameters::UserId>("userId");
}

void RegisterUserRecords(Engine::TypeModule& module)
{
    module.Add<UserInformationDTO, CreateOrUpdateUserParameters, BasicCloudUserDTO, CloudUserDTO,
        CreateOrUpdateUserResult, UserDeleteParameters>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
