#include "services/cloud/records/TeamHelpRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<GetTeamChatParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&GetTeamChatParameters::LastReceivedMessageId>("lastReceivedMessageId")
        .Json<&GetTeamChatParameters::LastReceivedMessageTimestamp>("lastReceivedMessageTimestamp")
        .Json<&GetTeamChatParameters::Limit>("limit");
}

static void Describe(TypeDescription<ChatMessageDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&ChatMessageDTO::Id>("_id")
        .Json<&ChatMessageDTO::Text>("text")
        .Json<&ChatMessageDTO::Meta>("meta")
        .Json<&ChatMessageDTO::Sender>("sender")
        .Json<&ChatMessageDTO::Team>("team")
        .Json<&ChatMessageDTO::Type>("type")
        .Json<&ChatMessageDTO::CreatedAt>("createdAt");
}

static void Describe(TypeDescription<ReceivedItemsDTO>& type)
{
    type.Is<ICloudDto>().Json<&ReceivedItemsDTO::Sender>("sender").Json<&ReceivedItemsDTO::SendDate>("sendDate");
}

static void Describe(TypeDescription<LivesRequestDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&LivesRequestDTO::Id>("_id")
        .Json<&LivesRequestDTO::Profile>("profile")
        .Json<&LivesRequestDTO::Amount>("amount")
        .Json<&LivesRequestDTO::ReceivedLives>("receivedLives")
        .Json<&LivesRequestDTO::CreatedAt>("createdAt");
}

static void Describe(TypeDescription<BoostersRequestDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&BoostersRequestDTO::Id>("_id")
        .Json<&BoostersRequestDTO::Profile>("profile")
        .Json<&BoostersRequestDTO::Amount>("amount")
        .Json<&BoostersRequestDTO::ReceivedItems>("receivedItems")
        .Json<&BoostersRequestDTO::CreatedAt>("createdAt");
}

static void Describe(TypeDescription<RequestTierBoosterDTO>& type)
{
    type.Is<ICloudDto>().Json<&RequestTierBoosterDTO::Helps>("helps").Json<&RequestTierBoosterDTO::Reward>("reward");
}

static void Describe(TypeDescription<TierBoostersRequestDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&TierBoostersRequestDTO::Id>("_id")
        .Json<&TierBoostersRequestDTO::Profile>("profile")
        .Json<&TierBoostersRequestDTO::Amount>("amount")
        .Json<&TierBoostersRequestDTO::ReceivedItems>("receivedItems")
        .Json<&TierBoostersRequestDTO::CreatedAt>("createdAt")
        .Json<&TierBoostersRequestDTO::Type>("type")
        .Json<&TierBoostersRequestDTO::Tiers>("tiers");
}

static void Describe(TypeDescription<LevelHelpAttemptDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&LevelHelpAttemptDTO::Profile>("profile")
        .Json<&LevelHelpAttemptDTO::AttemptedAt>("attemptedAt")
        .Json<&LevelHelpAttemptDTO::PassedLevel>("passedLevel");
}

static void Describe(TypeDescription<LevelHelpRequestDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&LevelHelpRequestDTO::Id>("_id")
        .Json<&LevelHelpRequestDTO::Attempts>("attempts")
        .Json<&LevelHelpRequestDTO::LevelDatabaseId>("levelDatabaseId")
        .Json<&LevelHelpRequestDTO::LevelId>("levelId")
        .Json<&LevelHelpRequestDTO::Team>("team")
        .Json<&LevelHelpRequestDTO::Claimed>("claimed")
        .Json<&LevelHelpRequestDTO::Profile>("profile")
        .Json<&LevelHelpRequestDTO::Helpers>("helpers")
        .Json<&LevelHelpRequestDTO::CreatedAt>("createdAt")
        .Json<&LevelHelpRequestDTO::UpdatedAt>("updatedAt");
}

static void Describe(TypeDescription<GetTeamChatResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&GetTeamChatResult::Messages>("messages")
        .Json<&GetTeamChatResult::LifeRequests>("lifeRequests")
        .Json<&GetTeamChatResult::HelpRequests>("helpRequests")
        .Json<&GetTeamChatResult::TierHelpRequests>("tierHelpRequests")
        .Json<&GetTeamChatResult::LevelHelpRequests>("levelHelpRequests")
        .Json<&GetTeamChatResult::FullRefresh>("fullRefresh")
        .Json<&GetTeamChatResult::OnlineMembersCount>("onlineMembersCount");
}

static void Describe(TypeDescription<SendTeamChatMessageParameters>& type)
{
    type.Is<ICloudDto>().Json<&SendTeamChatMessageParameters::Text>("text");
}

static void Describe(TypeDescription<TeamChatGetNewRequestsParameters>& type)
{
    type.Is<ICloudDto>().Json<&TeamChatGetNewRequestsParameters::FromTimestamp>("fromTimestamp");
}

static void Describe(TypeDescription<TeamChatGetNewRequestsResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&TeamChatGetNewRequestsResult::LifeRequests>("lifeRequests")
        .Json<&TeamChatGetNewRequestsResult::LevelHelpRequests>("levelHelpRequests")
        .Json<&TeamChatGetNewRequestsResult::InventoryItemsRequests>("inventoryItemsRequests");
}

static void Describe(TypeDescription<RequestLivesInTeamParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&RequestLivesInTeamParameters::Amount>("amount")
        .Json<&RequestLivesInTeamParameters::KeepInventoryItemRequests>("keepInventoryItemRequests")
        .Json<&RequestLivesInTeamParameters::Cooldown>("cooldown");
}

static void Describe(TypeDescription<CreatedItemRequestDTO>& type)
{
    type.Is<ICloudDto>().Json<&CreatedItemRequestDTO::Id>("_id");
}

static void Describe(TypeDescription<RequestLivesInTeamResult>& type)
{
    type.Is<ICloudDto>().Json<&RequestLivesInTeamResult::LivesRequest>("livesRequest");
}

static void Describe(TypeDescription<SendLifeInTeamParameters>& type)
{
    type.Is<ICloudDto>().Json<&SendLifeInTeamParameters::LifeRequestId>("lifeRequestId");
}

static void Describe(TypeDescription<RequestBoostersInTeamParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&RequestBoostersInTeamParameters::Amount>("amount")
        .Json<&RequestBoostersInTeamParameters::Cooldown>("cooldown");
}

static void Describe(TypeDescription<RequestBoostersInTeamResult>& type)
{
    type.Is<ICloudDto>().Json<&RequestBoostersInTeamResult::InventoryItemRequest>("inventoryItemRequest");
}

static void Describe(TypeDescription<SendBoosterInTeamParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&SendBoosterInTeamParameters::InventoryItemRequestId>("inventoryItemRequestId")
        .Json<&SendBoosterInTeamParameters::Type>("type");
}

static void Describe(TypeDescription<ClaimBoostersInTeamParameters>& type)
{
    type.Is<ICloudDto>().Json<&ClaimBoostersInTeamParameters::InventoryItemRequestId>("inventoryItemRequestId");
}

static void Describe(TypeDescription<DonorDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&DonorDTO::Sender>("sender")
        .Json<&DonorDTO::SendDate>("sendDate")
        .Json<&DonorDTO::Type>("type");
}

static void Describe(TypeDescription<InventoryItemDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&InventoryItemDTO::Id>("_id")
        .Json<&InventoryItemDTO::Amount>("amount")
        .Json<&InventoryItemDTO::ReceivedItems>("receivedItems");
}

static void Describe(TypeDescription<ClaimBoostersInTeamResult>& type)
{
    type.Is<ICloudDto>().Json<&ClaimBoostersInTeamResult::InventoryItemRequest>("inventoryItemRequest");
}

static void Describe(TypeDescription<RequestTierBoostersInTeamParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&RequestTierBoostersInTeamParameters::Tiers>("tiers")
        .Json<&RequestTierBoostersInTeamParameters::Type>("type")
        .Json<&RequestTierBoostersInTeamParameters::KeepProfileLivesRequests>("keepProfileLivesRequests")
        .Json<&RequestTierBoostersInTeamParameters::Cooldown>("cooldown");
}

static void Describe(TypeDescription<SendTierBoosterInTeamParameters>& type)
{
    type.Is<ICloudDto>().Json<&SendTierBoosterInTeamParameters::InventoryItemRequestId>("inventoryItemRequestId");
}

static void Describe(TypeDescription<InventoryTierItemDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&InventoryTierItemDTO::Id>("_id")
        .Json<&InventoryTierItemDTO::Type>("type")
        .Json<&InventoryTierItemDTO::Tiers>("tiers")
        .Json<&InventoryTierItemDTO::ReceivedHelps>("receivedHelps");
}

static void Describe(TypeDescription<ClaimTierBoostersInTeamResult>& type)
{
    type.Is<ICloudDto>().Json<&ClaimTierBoostersInTeamResult::InventoryItemRequest>("inventoryItemRequest");
}

static void Describe(TypeDescription<CreateLevelHelpRequestParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&CreateLevelHelpRequestParameters::LevelDatabaseId>("levelDatabaseId")
        .Json<&CreateLevelHelpRequestParameters::LevelId>("levelId")
        .Json<&CreateLevelHelpRequestParameters::Attempts>("attempts");
}

static void Describe(TypeDescription<CreateLevelHelpRequestResult>& type)
{
    type.Is<ICloudDto>().Json<&CreateLevelHelpRequestResult::LevelHelpRequest>("levelHelpRequest");
}

static void Describe(TypeDescription<GetLevelHelpRequestByProfileResult>& type)
{
    type.Is<ICloudDto>().Json<&GetLevelHelpRequestByProfileResult::LevelHelpRequest>("levelHelpRequest");
}

static void Describe(TypeDescription<UpdateLevelHelpRequestParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&UpdateLevelHelpRequestParameters::LevelHelpRequestId>("levelHelpRequestId")
        .Json<&UpdateLevelHelpRequestParameters::PassedLevel>("passedLevel");
}

static void Describe(TypeDescription<UpdateLevelHelpRequestResult>& type)
{
    type.Is<ICloudDto>().Json<&UpdateLevelHelpRequestResult::LevelHelpRequest>("levelHelpRequest");
}

static void Describe(TypeDescription<ClaimLevelHelpParameters>& type)
{
    type.Is<ICloudDto>().Json<&ClaimLevelHelpParameters::LevelHelpRequestId>("levelHelpRequestId");
}

static void Describe(TypeDescription<ClaimLevelHelpResult>& type)
{
    type.Is<ICloudDto>();
}

void RegisterTeamHelpRecords(Engine::TypeModule& module)
{
    module.Add<GetTeamChatParameters, ChatMessageDTO, ReceivedItemsDTO, LivesRequestDTO, BoostersRequestDTO,
        RequestTierBoosterDTO, TierBoostersRequestDTO, LevelHelpAttemptDTO, LevelHelpRequestDTO, GetTeamChatResult,
        SendTeamChatMessageParameters, TeamChatGetNewRequestsParameters, TeamChatGetNewRequestsResult,
        RequestLivesInTeamParameters, CreatedItemRequestDTO, RequestLivesInTeamResult, SendLifeInTeamParameters,
        RequestBoostersInTeamParameters, RequestBoostersInTeamResult, SendBoosterInTeamParameters,
        ClaimBoostersInTeamParameters, DonorDTO, InventoryItemDTO, ClaimBoostersInTeamResult,
        RequestTierBoostersInTeamParameters, SendTierBoosterInTeamParameters, InventoryTierItemDTO,
        ClaimTierBoostersInTeamResult, CreateLevelHelpRequestParameters, CreateLevelHelpRequestResult,
        GetLevelHelpRequestByProfileResult, UpdateLevelHelpRequestParameters, UpdateLevelHelpRequestResult,
        ClaimLevelHelpParameters, ClaimLevelHelpResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
