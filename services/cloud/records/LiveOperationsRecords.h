/*
 * Declares the requests and replies of the live features as plain structs, with nested records
 * declared before the ones that hold them. The members have defaults or are optional, so a fresh
 * record is valid to build and fill in piece by piece. Where a plain number or flag starts at 0 or
 * false, that value can't be told from one that was never set; the std::optional members keep the
 * two cases apart.
 */
#pragma once

#include "services/cloud/records/CommonRecords.h"

// A/B tests, scheduled features, engagement rewards, the player's journey and level ratings.

namespace KorvaneModules::KorvaneCloud::Api {

struct AbTestsGetParameters : ICloudDto {
    MaybeList<std::string> Running;
    MaybeList<std::string> SupportedHashes;
    MaybeTable TargetingParameters;
};

struct AbTestGroupDTO : ICloudDto {
    MaybeText Id;
    bool Control = false;
    MaybeTable Config;
    MaybeText Name;
};

struct AbTestDTO : ICloudDto {
    MaybeText Id;
    MaybeText PublishId;
    int32_t DefinitionVersion = 0;
    MaybeText DefinitionHash;
    MaybeText DefinitionName;
    Ref<AbTestGroupDTO> Group;
};

struct AbTestsGetResult : ICloudDto {
    MaybeList<Ref<AbTestDTO>> Tests;
};

struct AbTestsGetInfoParameters : ICloudDto {
    MaybeList<std::string> Ids;
    MaybeList<std::string> Fields;
};

struct AbTestInfoDTO : ICloudDto {
    MaybeText Id;
    MaybeText PublishId;
    // Optional here, while AbTestDTO has a plain int32_t. An empty value means that no version was
    // given, which a 0 couldn't show, so test it before use.
    std::optional<int32_t> DefinitionVersion;
    MaybeText DefinitionHash;
    MaybeText DefinitionName;
    MaybeList<Ref<AbTestGroupDTO>> Groups;
};

struct AbTestsInfoResult : ICloudDto {
    MaybeList<Ref<AbTestInfoDTO>> Tests;
};

struct FeaturesGetParameters : ICloudDto {
    // Map with int32_t values, the same width as the MetaVersion of a feature.
    MaybeMap<int32_t> AcceptedVersions;
    MaybeTable TargetingParameters;
    MaybeList<std::string> Running;
};

struct FeatureDTO : ICloudDto {
    MaybeText Id;
    MaybeText Type;
    MaybeText Name;
    // Start and end are 64-bit but the durations below are 32-bit. Keep EndAt - StartAt in an
    // int64_t when comparing it with MaxDuration: a difference of 3,000,000,000 doesn't fit in an
    // int32_t, whose largest value is 2,147,483,647.
    int64_t StartAt = 0;
    int64_t EndAt = 0;
    int32_t MaxDuration = 0;
    int32_t MinDuration = 0;
    MaybeTable Meta;
    int32_t MetaVersion = 0;
};

struct FeaturesGetResult : ICloudDto {
    MaybeList<Ref<FeatureDTO>> Upcoming;
    MaybeList<Ref<FeatureDTO>> Available;
    MaybeList<Ref<FeatureDTO>> Unavailable;
    MaybeList<Ref<FeatureDTO>> Unsupported;
    // The type is written as Api::MetaData because the member has the same name. Inside the
    // struct, a bare MetaData would refer to the member.
    Ref<Api::MetaData> MetaData;
};

struct ScheduledFeaturesGetParameters : ICloudDto {
    MaybeMap<int32_t> AcceptedVersions;
    MaybeTable TargetingParameters;
    MaybeList<std::string> Running;
};

// Member for member the same as FeatureDTO, yet unrelated to it, so a Ref to one isn't a Ref to
// the other.
struct ScheduledFeatureDTO : ICloudDto {
    MaybeText Id;
    MaybeText Type;
    MaybeText Name;
    int64_t StartAt = 0;
    int64_t EndAt = 0;
    int32_t MaxDuration = 0;
    int32_t MinDuration = 0;
    MaybeTable Meta;
    int32_t MetaVersion = 0;
};

struct ScheduledFeaturesGetResult : ICloudDto {
    MaybeList<Ref<ScheduledFeatureDTO>> Upcoming;
    MaybeList<Ref<ScheduledFeatureDTO>> Available;
    MaybeList<Ref<ScheduledFeatureDTO>> Unavailable;
    MaybeList<Ref<ScheduledFeatureDTO>> Unsupported;
    Ref<Api::MetaData> MetaData;
};

struct EngagementRewardGetParameters : ICloudDto {
    MaybeText RewardId;
};

struct EngagementRewardPrizeDTO : ICloudDto {
    int32_t Amount = 0;
    MaybeText Name;
    MaybeText GameEnum;
};

struct EngagementRewardDTO : ICloudDto {
    MaybeText CampaignId;
    MaybeText RewardId;
    MaybeText Network;
    MaybeList<Ref<EngagementRewardPrizeDTO>> Prizes;
    MaybeText ClaimedByDeviceId;
    // Held as text, not as a number or an Engine::DateTime, so it has to be parsed before it can
    // be compared with a time.
    MaybeText ClaimedAt;
    // Three states: empty when nothing was said, otherwise true or false. Testing the optional
    // itself asks whether it has a value, so an optional that holds false still tests as true;
    // read the value inside.
    std::optional<bool> Rejected;
    std::optional<bool> CanClaim;
};

struct EngagementRewardGetResult : ICloudDto {
    Ref<EngagementRewardDTO> Reward;
};

struct EngagementRewardClaimParameters : ICloudDto {
    MaybeText RewardId;
};

struct EngagementRewardClaimResult : ICloudDto {
    // Starts as false, so a result that was never filled reads as not claimed.
    bool Claimed = false;
};

struct PlayerJourneyEventDTO : ICloudDto {
    MaybeText Id;
    MaybeText Name;
    int64_t Time = 0;
    MaybeText SessionId;
    MaybeTable EventData;
    MaybeTable PlayerState;
    MaybeTable ActionRespondersSettings;
};

struct PlayerJourneyEventPostParameters : ICloudDto {
    Ref<PlayerJourneyEventDTO> Event;
    MaybeTable TargetingParameters;
};

struct PlayerJourneySessionResultDTO : ICloudDto {
    MaybeText Id;
    MaybeText SessionStatus;
};

struct PlayerJourneyActionsDTO : ICloudDto {
    MaybeText Type;
    MaybeTable Data;
    MaybeText TriggeredByCTAId;
};

struct PlayerJourneyRequiredEventsDTOConditions : ICloudDto {
    MaybeText FieldName;
    // Text whatever the field's own type is, so a numeric comparison needs a conversion first.
    MaybeText Value;
    MaybeText Operator;
};

struct PlayerJourneyRequiredEventsDTO : ICloudDto {
    MaybeText Name;
    MaybeList<std::string> Fields;
    std::optional<bool> OmitIfEmpty;
    MaybeList<Ref<PlayerJourneyRequiredEventsDTOConditions>> Conditions;
};

struct PlayerJourneyEventPostResult : ICloudDto {
    bool Processed = false;
    MaybeText Message;
    Ref<PlayerJourneySessionResultDTO> Session;
    MaybeList<Ref<PlayerJourneyActionsDTO>> Actions;
    // Says how to treat RequiredEvents below, so read the two together.
    bool ReplaceRequiredEvents = false;
    MaybeList<Ref<PlayerJourneyRequiredEventsDTO>> RequiredEvents;
    // Optional, unlike the two plain flags above: an empty value is distinct from false.
    std::optional<bool> SendAllEvents;
};

struct LevelRatingGetParameters : ICloudDto {
    MaybeList<std::string> Levels;
};

struct LevelRatingEmotionDTO : ICloudDto {
    MaybeText Emotion;
    int32_t Count = 0;
};

struct LevelRatingDTO : ICloudDto {
    MaybeText LevelHash;
    MaybeList<Ref<LevelRatingEmotionDTO>> Emotions;
};

struct LevelRatingGetResult : ICloudDto {
    MaybeList<Ref<LevelRatingDTO>> Ratings;
};

} // namespace KorvaneModules::KorvaneCloud::Api
