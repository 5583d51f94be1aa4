#pragma once

#include "services/cloud/records/ProfileRecords.h"

// A team's chat, and how its members help each other with lives, boosters and levels.

namespace KorvaneModules::KorvaneCloud::Api {

struct GetTeamChatParameters : ICloudDto {
    MaybeText LastReceivedMessageId;
    MaybeText LastReceivedMessageTimestamp;
    std::optional<int32_t> Limit;
};

struct ChatMessageDTO : ICloudDto {
    MaybeText Id;
    MaybeText Text;
    MaybeTable Meta;
    Ref<ProfileDTO> Sender;
    MaybeText Team;
    MaybeText Type;
    MaybeText CreatedAt;
};

struct ReceivedItemsDTO : ICloudDto {
    MaybeText Sender;
    MaybeText SendDate;
};

struct LivesRequestDTO : ICloudDto {
    MaybeText Id;
    Ref<ProfileDTO> Profile;
    int32_t Amount = 0;
    MaybeList<Ref<ReceivedItemsDTO>> ReceivedLives;
    MaybeText CreatedAt;
};

struct BoostersRequestDTO : ICloudDto {
    MaybeText Id;
    Ref<ProfileDTO> Profile;
    int32_t Amount = 0;
    MaybeList<Ref<ReceivedItemsDTO>> ReceivedItems;
    MaybeText CreatedAt;
};

struct RequestTierBoosterDTO : ICloudDto {
    int32_t Helps = 0;
    int32_t Reward = 0;
};

struct TierBoostersRequestDTO : ICloudDto {
    MaybeText Id;
    Ref<ProfileDTO> Profile;
    int32_t Amount = 0;
    MaybeList<Ref<ReceivedItemsDTO>> ReceivedItems;
    MaybeText CreatedAt;
    MaybeText Type;
    MaybeList<Ref<RequestTierBoosterDTO>> Tiers;
};

struct LevelHelpAttemptDTO : ICloudDto {
    Ref<ProfileDTO> Profile;
    MaybeText AttemptedAt;
    bool PassedLevel = false;
};

struct LevelHelpRequestDTO : ICloudDto {
    MaybeText Id;
    int32_t Attempts = 0;
    MaybeText LevelDatabaseId;
    int32_t LevelId = 0;
    MaybeText Team;
    bool Claimed = false;
    Ref<ProfileDTO> Profile;
    MaybeList<Ref<LevelHelpAttemptDTO>> Helpers;
    MaybeText CreatedAt;
    MaybeText UpdatedAt;
};

struct GetTeamChatResult : ICloudDto {
    MaybeList<Ref<ChatMessageDTO>> Messages;
    MaybeList<Ref<LivesRequestDTO>> LifeRequests;
    MaybeList<Ref<BoostersRequestDTO>> HelpRequests;
    MaybeList<Ref<TierBoostersRequestDTO>> TierHelpRequests;
    MaybeList<Ref<LevelHelpRequestDTO>> LevelHelpRequests;
    bool FullRefresh = false;
    int32_t OnlineMembersCount = 0;
};

struct SendTeamChatMessageParameters : ICloudDto {
    MaybeText Text;
};

struct TeamChatGetNewRequestsParameters : ICloudDto {
    MaybeText FromTimestamp;
};

struct TeamChatGetNewRequestsResult : ICloudDto {
    int32_t LifeRequests = 0;
    int32_t LevelHelpRequests = 0;
    int32_t InventoryItemsRequests = 0;
};

struct RequestLivesInTeamParameters : ICloudDto {
    std::optional<int32_t> Amount;
    std::optional<bool> KeepInventoryItemRequests;
    std::optional<int32_t> Cooldown;
};

struct CreatedItemRequestDTO : ICloudDto {
    MaybeText Id;
};

struct RequestLivesInTeamResult : ICloudDto {
    Ref<CreatedItemRequestDTO> LivesRequest;
};

struct SendLifeInTeamParameters : ICloudDto {
    MaybeText LifeRequestId;
};

struct RequestBoostersInTeamParameters : ICloudDto {
    std::optional<int32_t> Amount;
    std::optional<int32_t> Cooldown;
};

struct RequestBoostersInTeamResult : ICloudDto {
    Ref<CreatedItemRequestDTO> InventoryItemRequest;
};

struct SendBoosterInTeamParameters : ICloudDto {
    MaybeText InventoryItemRequestId;
    MaybeText Type;
};

struct ClaimBoostersInTeamParameters : ICloudDto {
    MaybeText InventoryItemRequestId;
};

struct DonorDTO : ICloudDto {
    Ref<ProfileDTO> Sender;
    MaybeText SendDate;
    MaybeText Type;
};

struct InventoryItemDTO : ICloudDto {
    MaybeText Id;
    double Amount = 0.0;
    MaybeList<Ref<DonorDTO>> ReceivedItems;
};

struct ClaimBoostersInTeamResult : ICloudDto {
    Ref<InventoryItemDTO> InventoryItemRequest;
};

struct RequestTierBoostersInTeamParameters : ICloudDto {
    MaybeList<Ref<RequestTierBoosterDTO>> Tiers;
    MaybeText Type;
    std::optional<bool> KeepProfileLivesRequests;
    std::optional<int32_t> Cooldown;
};

struct SendTierBoosterInTeamParameters : ICloudDto {
    MaybeText InventoryItemRequestId;
};

struct InventoryTierItemDTO : ICloudDto {
    MaybeText Id;
    MaybeText Type;
    MaybeList<Ref<RequestTierBoosterDTO>> Tiers;
    int32_t ReceivedHelps = 0;
};

struct ClaimTierBoostersInTeamResult : ICloudDto {
    Ref<InventoryTierItemDTO> InventoryItemRequest;
};

struct CreateLevelHelpRequestParameters : ICloudDto {
    MaybeText LevelDatabaseId;
    int32_t LevelId = 0;
    int32_t Attempts = 0;
};

struct CreateLevelHelpRequestResult : ICloudDto {
    Ref<LevelHelpRequestDTO> LevelHelpRequest;
};

struct GetLevelHelpRequestByProfileResult : ICloudDto {
    Ref<LevelHelpRequestDTO> LevelHelpRequest;
};

struct UpdateLevelHelpRequestParameters : ICloudDto {
    MaybeText LevelHelpRequestId;
    bool PassedLevel = false;
};

struct UpdateLevelHelpRequestResult : ICloudDto {
    Ref<LevelHelpRequestDTO> LevelHelpRequest;
};

struct ClaimLevelHelpParameters : ICloudDto {
    MaybeText LevelHelpRequestId;
};

struct ClaimLevelHelpResult : ICloudDto { };

} // namespace KorvaneModules::KorvaneCloud::Api
