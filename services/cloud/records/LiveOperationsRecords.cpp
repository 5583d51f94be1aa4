/*
 * Ties the records of the live features to JSON keys: A/B tests, features, scheduled features,
 * engagement rewards, journey events and level ratings. Within a group, the request comes first,
 * then the records nested in the reply, and the reply that holds them last. The structs all derive
 * directly from ICloudDto, so no keys are inherited and similar records spell out their lists in
 * full. The members are named by pointer, so renaming one in the header breaks the build here,
 * while a misspelt key compiles without complaint.
 */
#include "services/cloud/records/LiveOperationsRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

// The request names the tests that are running and the hashes that are supported, both as lists of
// text, next to the targeting table.
static void Describe(TypeDescription<AbTestsGetParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&AbTestsGetParameters::Running>("running")
        .Json<&AbTestsGetParameters::SupportedHashes>("supportedHashes")
        .Json<&AbTestsGetParameters::TargetingParameters>("targetingParameters");
}

// Used in two places: as the single group of an AbTestDTO and in the list of groups of an
// AbTestInfoDTO. A change of key here affects both replies.
static void Describe(TypeDescription<AbTestGroupDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&AbTestGroupDTO::Id>("_id")
        .Json<&AbTestGroupDTO::Control>("control")
        .Json<&AbTestGroupDTO::Config>("config")
        .Json<&AbTestGroupDTO::Name>("name");
}

// Has one "group". The info record further down has the same five leading keys but ends in a list,
// "groups".
static void Describe(TypeDescription<AbTestDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&AbTestDTO::Id>("_id")
        .Json<&AbTestDTO::PublishId>("publishId")
        .Json<&AbTestDTO::DefinitionVersion>("definitionVersion")
        .Json<&AbTestDTO::DefinitionHash>("definitionHash")
        .Json<&AbTestDTO::DefinitionName>("definitionName")
        .Json<&AbTestDTO::Group>("group");
}

static void Describe(TypeDescription<AbTestsGetResult>& type)
{
    type.Is<ICloudDto>().Json<&AbTestsGetResult::Tests>("tests");
}

// Asks about tests by id, and "fields" names the parts wanted, so this request has neither hashes
// nor targeting.
static void Describe(TypeDescription<AbTestsGetInfoParameters>& type)
{
    type.Is<ICloudDto>().Json<&AbTestsGetInfoParameters::Ids>("ids").Json<&AbTestsGetInfoParameters::Fields>("fields");
}

// Keep the five keys before "groups" in step with AbTestDTO, since the two types share no base.
static void Describe(TypeDescription<AbTestInfoDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&AbTestInfoDTO::Id>("_id")
        .Json<&AbTestInfoDTO::PublishId>("publishId")
        .Json<&AbTestInfoDTO::DefinitionVersion>("definitionVersion")
        .Json<&AbTestInfoDTO::DefinitionHash>("definitionHash")
        .Json<&AbTestInfoDTO::DefinitionName>("definitionName")
        .Json<&AbTestInfoDTO::Groups>("groups");
}

// Uses the key "tests" as AbTestsGetResult does, but the items are AbTestInfoDTO, so the two
// replies can't be read as one another's type.
static void Describe(TypeDescription<AbTestsInfoResult>& type)
{
    type.Is<ICloudDto>().Json<&AbTestsInfoResult::Tests>("tests");
}

// "acceptedVersions" is a map with integer values, not a list. ScheduledFeaturesGetParameters has
// the same three keys.
static void Describe(TypeDescription<FeaturesGetParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&FeaturesGetParameters::AcceptedVersions>("acceptedVersions")
        .Json<&FeaturesGetParameters::TargetingParameters>("targetingParameters")
        .Json<&FeaturesGetParameters::Running>("running");
}

// The id goes under plain "id" here, while the A/B test records above use "_id". The spelling
// differs from record to record, so check it before copying a line.
static void Describe(TypeDescription<FeatureDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&FeatureDTO::Id>("id")
        .Json<&FeatureDTO::Type>("type")
        .Json<&FeatureDTO::Name>("name")
        .Json<&FeatureDTO::StartAt>("startAt")
        .Json<&FeatureDTO::EndAt>("endAt")
        .Json<&FeatureDTO::MaxDuration>("maxDuration")
        .Json<&FeatureDTO::MinDuration>("minDuration")
        .Json<&FeatureDTO::Meta>("meta")
        .Json<&FeatureDTO::MetaVersion>("metaVersion");
}

// Sorts the features into four lists of the same item type; the key is what tells an upcoming
// feature from an available one. For example, a FeatureDTO under "unsupported" has the same
// members as one under "available".
static void Describe(TypeDescription<FeaturesGetResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&FeaturesGetResult::Upcoming>("upcoming")
        .Json<&FeaturesGetResult::Available>("available")
        .Json<&FeaturesGetResult::Unavailable>("unavailable")
        .Json<&FeaturesGetResult::Unsupported>("unsupported")
        .Json<&FeaturesGetResult::MetaData>("metaData");
}

// From here to ScheduledFeaturesGetResult, the three descriptions repeat those of the plain
// features key for key. They are separate types, so a new key in one set has to be added by hand
// to the other.
static void Describe(TypeDescription<ScheduledFeaturesGetParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&ScheduledFeaturesGetParameters::AcceptedVersions>("acceptedVersions")
        .Json<&ScheduledFeaturesGetParameters::TargetingParameters>("targetingParameters")
        .Json<&ScheduledFeaturesGetParameters::Running>("running");
}

static void Describe(TypeDescription<ScheduledFeatureDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&ScheduledFeatureDTO::Id>("id")
        .Json<&ScheduledFeatureDTO::Type>("type")
        .Json<&ScheduledFeatureDTO::Name>("name")
        .Json<&ScheduledFeatureDTO::StartAt>("startAt")
        .Json<&ScheduledFeatureDTO::EndAt>("endAt")
        .Json<&ScheduledFeatureDTO::MaxDuration>("maxDuration")
        .Json<&ScheduledFeatureDTO::MinDuration>("minDuration")
        .Json<&ScheduledFeatureDTO::Meta>("meta")
        .Json<&ScheduledFeatureDTO::MetaVersion>("metaVersion");
}

// The same four lists as FeaturesGetResult, with ScheduledFeatureDTO as the item.
static void Describe(TypeDescription<ScheduledFeaturesGetResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&ScheduledFeaturesGetResult::Upcoming>("upcoming")
        .Json<&ScheduledFeaturesGetResult::Available>("available")
        .Json<&ScheduledFeaturesGetResult::Unavailable>("unavailable")
        .Json<&ScheduledFeaturesGetResult::Unsupported>("unsupported")
        .Json<&ScheduledFeaturesGetResult::MetaData>("metaData");
}

static void Describe(TypeDescription<EngagementRewardGetParameters>& type)
{
    type.Is<ICloudDto>().Json<&EngagementRewardGetParameters::RewardId>("rewardId");
}

// One prize of a reward. A reward holds a list of these under "prizes", so it can give several
// things at once.
static void Describe(TypeDescription<EngagementRewardPrizeDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&EngagementRewardPrizeDTO::Amount>("amount")
        .Json<&EngagementRewardPrizeDTO::Name>("name")
        .Json<&EngagementRewardPrizeDTO::GameEnum>("gameEnum");
}

// Describes both the reward and the state of its claim: who claimed it and when, and whether it
// was rejected or can still be claimed.
static void Describe(TypeDescription<EngagementRewardDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&EngagementRewardDTO::CampaignId>("campaignId")
        .Json<&EngagementRewardDTO::RewardId>("rewardId")
        .Json<&EngagementRewardDTO::Network>("network")
        .Json<&EngagementRewardDTO::Prizes>("prizes")
        .Json<&EngagementRewardDTO::ClaimedByDeviceId>("claimedByDeviceId")
        .Json<&EngagementRewardDTO::ClaimedAt>("claimedAt")
        .Json<&EngagementRewardDTO::Rejected>("rejected")
        .Json<&EngagementRewardDTO::CanClaim>("canClaim");
}

static void Describe(TypeDescription<EngagementRewardGetResult>& type)
{
    type.Is<ICloudDto>().Json<&EngagementRewardGetResult::Reward>("reward");
}

// Same single key as the request that gets a reward; the type alone tells the two apart.
static void Describe(TypeDescription<EngagementRewardClaimParameters>& type)
{
    type.Is<ICloudDto>().Json<&EngagementRewardClaimParameters::RewardId>("rewardId");
}

// The reply to a claim is a bare flag and doesn't repeat the reward, so its prizes have to come
// from the EngagementRewardGetResult.
static void Describe(TypeDescription<EngagementRewardClaimResult>& type)
{
    type.Is<ICloudDto>().Json<&EngagementRewardClaimResult::Claimed>("claimed");
}

// Three of the members are free-form tables: the event's own data, the state of the player and the
// settings of the action responders. Their inner keys aren't described here.
static void Describe(TypeDescription<PlayerJourneyEventDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&PlayerJourneyEventDTO::Id>("id")
        .Json<&PlayerJourneyEventDTO::Name>("name")
        .Json<&PlayerJourneyEventDTO::Time>("time")
        .Json<&PlayerJourneyEventDTO::SessionId>("sessionId")
        .Json<&PlayerJourneyEventDTO::EventData>("eventData")
        .Json<&PlayerJourneyEventDTO::PlayerState>("playerState")
        .Json<&PlayerJourneyEventDTO::ActionRespondersSettings>("actionRespondersSettings");
}

// Wraps one event, not a list, so two events take two requests.
static void Describe(TypeDescription<PlayerJourneyEventPostParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&PlayerJourneyEventPostParameters::Event>("event")
        .Json<&PlayerJourneyEventPostParameters::TargetingParameters>("targetingParameters");
}

static void Describe(TypeDescription<PlayerJourneySessionResultDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&PlayerJourneySessionResultDTO::Id>("id")
        .Json<&PlayerJourneySessionResultDTO::SessionStatus>("sessionStatus");
}

static void Describe(TypeDescription<PlayerJourneyActionsDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&PlayerJourneyActionsDTO::Type>("type")
        .Json<&PlayerJourneyActionsDTO::Data>("data")
        .Json<&PlayerJourneyActionsDTO::TriggeredByCTAId>("triggeredByCTAId");
}

// The keys "fieldName", "value" and "operator" together make one condition. The member can be
// called Operator because the C++ keyword is all lower case.
static void Describe(TypeDescription<PlayerJourneyRequiredEventsDTOConditions>& type)
{
    type.Is<ICloudDto>()
        .Json<&PlayerJourneyRequiredEventsDTOConditions::FieldName>("fieldName")
        .Json<&PlayerJourneyRequiredEventsDTOConditions::Value>("value")
        .Json<&PlayerJourneyRequiredEventsDTOConditions::Operator>("operator");
}

// Names an event, the fields wanted from it and the conditions on it. The conditions are nested
// records, described just above.
static void Describe(TypeDescription<PlayerJourneyRequiredEventsDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&PlayerJourneyRequiredEventsDTO::Name>("name")
        .Json<&PlayerJourneyRequiredEventsDTO::Fields>("fields")
        .Json<&PlayerJourneyRequiredEventsDTO::OmitIfEmpty>("omitIfEmpty")
        .Json<&PlayerJourneyRequiredEventsDTO::Conditions>("conditions");
}

// The reply to a posted event. Besides the outcome and the session, it brings actions to carry out
// and the settings for later events: which ones are required, whether that list replaces the one
// in use, and whether to send them all.
static void Describe(TypeDescription<PlayerJourneyEventPostResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&PlayerJourneyEventPostResult::Processed>("processed")
        .Json<&PlayerJourneyEventPostResult::Message>("message")
        .Json<&PlayerJourneyEventPostResult::Session>("session")
        .Json<&PlayerJourneyEventPostResult::Actions>("actions")
        .Json<&PlayerJourneyEventPostResult::ReplaceRequiredEvents>("replaceRequiredEvents")
        .Json<&PlayerJourneyEventPostResult::RequiredEvents>("requiredEvents")
        .Json<&PlayerJourneyEventPostResult::SendAllEvents>("sendAllEvents");
}

// The level rating records nest three deep: the result holds ratings, a rating holds emotions, and
// an emotion has a count.
static void Describe(TypeDescription<LevelRatingGetParameters>& type)
{
    type.Is<ICloudDto>().Json<&LevelRatingGetParameters::Levels>("levels");
}

static void Describe(TypeDescription<LevelRatingEmotionDTO>& type)
{
    type.Is<ICloudDto>().Json<&LevelRatingEmotionDTO::Emotion>("emotion").Json<&LevelRatingEmotionDTO::Count>("count");
}

// The level is identified by "levelHash" in the reply, while the request lists its levels under
// "levels".
static void Describe(TypeDescription<LevelRatingDTO>& type)
{
    type.Is<ICloudDto>().Json<&LevelRatingDTO::LevelHash>("levelHash").Json<&LevelRatingDTO::Emotions>("emotions");
}

static void Describe(TypeDescription<LevelRatingGetResult>& type)
{
    type.Is<ICloudDto>().Json<&LevelRatingGetResult::Ratings>("ratings");
}

// Lists the 30 types in the order of their Describe overloads. A new record needs three things:
// the struct, its overload above and its name in this list.
void RegisterLiveOperationsRecords(Engine::TypeModule& module)
{
    module.Add<AbTestsGetParameters, AbTestGroupDTO, AbTestDTO, AbTestsGetResult, AbTestsGetInfoParameters,
        AbTestInfoDTO, AbTestsInfoResult, FeaturesGetParameters, FeatureDTO, FeaturesGetResult,
        ScheduledFeaturesGetParameters, ScheduledFeatureDTO, ScheduledFeaturesGetResult, EngagementRewardGetParameters,
        EngagementRewardPrizeDTO, EngagementRewardDTO, EngagementRewardGetResult, EngagementRewardClaimParameters,
        EngagementRewardClaimResult, PlayerJourneyEventDTO, PlayerJourneyEventPostParameters,
        PlayerJourneySessionResultDTO, PlayerJourneyActionsDTO, PlayerJourneyRequiredEventsDTOConditions,
        PlayerJourneyRequiredEventsDTO, PlayerJourneyEventPostResult, LevelRatingGetParameters, LevelRatingEmotionDTO,
        LevelRatingDTO, LevelRatingGetResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
