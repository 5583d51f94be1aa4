/*
 * Binds the records of tournaments, leaderboards, star tournaments and level dash to their JSON
 * keys, and their enums to names. Each type has a static Describe overload, and
 * RegisterCompetitionRecords at the end hands the types to the module. A record that extends
 * another names it in Is and lists just its own fields, so a key changed in a base changes for the
 * derived records too.
 */
#include "services/cloud/records/CompetitionRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/internal/PresentOutcomes.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

// The period and the tournament together name the one that is meant; TournamentSubmitParameters
// repeats both keys without deriving from this record.
static void Describe(TypeDescription<TournamentReferenceParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&TournamentReferenceParameters::PeriodId>("periodId")
        .Json<&TournamentReferenceParameters::TournamentId>("tournamentId");
}

// The names are paired with the enumerators by hand, so a new tournament type needs an entry here
// as well as in the enum.
static void Describe(TypeDescription<TournamentJoinParameters::TournamentTypeEnum>& type)
{
    using enum TournamentJoinParameters::TournamentTypeEnum;
    type.Value(Unknown, "Unknown").Value(Bronze, "Bronze").Value(Silver, "Silver").Value(Gold, "Gold");
}

static void Describe(TypeDescription<TournamentJoinParameters>& type)
{
    type.Is<ICloudDto>().Json<&TournamentJoinParameters::TournamentType>("tournamentType");
}

// Nested under "score" in the parameters of both the tournament and the leaderboard submission, so
// a key changed here changes both requests.
static void Describe(TypeDescription<LeaderboardSubmitDTO>& type)
{
    type.Is<ICloudDto>().Json<&LeaderboardSubmitDTO::Score>("score").Json<&LeaderboardSubmitDTO::Leaderboard>(
        "leaderboard");
}

// The outer score is a record, not a number: 120 points for leaderboard 3 are sent as "score":
// {"score": 120, "leaderboard": 3}, beside the two ids.
static void Describe(TypeDescription<TournamentSubmitParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&TournamentSubmitParameters::PeriodId>("periodId")
        .Json<&TournamentSubmitParameters::TournamentId>("tournamentId")
        .Json<&TournamentSubmitParameters::Score>("score");
}

// Here the scores are plain integers in a map, unlike the score records of the leaderboards.
static void Describe(TypeDescription<TournamentEntryDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&TournamentEntryDTO::UserId>("userId")
        .Json<&TournamentEntryDTO::DeviceId>("deviceId")
        .Json<&TournamentEntryDTO::Scores>("scores");
}

// The users come in a list beside the entries, not inside them, so a reader has to bring the two
// together.
static void Describe(TypeDescription<TournamentResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&TournamentResult::Entries>("entries")
        .Json<&TournamentResult::Users>("users")
        .Json<&TournamentResult::PeriodId>("periodId")
        .Json<&TournamentResult::TournamentId>("tournamentId")
        .Json<&TournamentResult::Ends>("ends")
        .Json<&TournamentResult::Closes>("closes");
}

// The same helper describes the outcomes of star tournaments and level dash, so a name changed
// there changes in all three.
static void Describe(TypeDescription<TournamentPresentResult::PresentResultEnum>& type)
{
    DescribePresentOutcomes(type);
}

// Extends TournamentResult, so the outcome arrives at the same level as the entries and users, not
// in a table around them.
static void Describe(TypeDescription<TournamentPresentResult>& type)
{
    type.Is<TournamentResult>().Json<&TournamentPresentResult::PresentResult>("presentResult");
}

static void Describe(TypeDescription<LeaderboardsGetParameters>& type)
{
    type.Is<ICloudDto>().Json<&LeaderboardsGetParameters::Leaderboard>("leaderboard");
}

static void Describe(TypeDescription<LeaderboardScoreDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&LeaderboardScoreDTO::Score>("score")
        .Json<&LeaderboardScoreDTO::UserId>("userId")
        .Json<&LeaderboardScoreDTO::Leaderboard>("leaderboard");
}

// The map's values are lists of scores, so one key can hold many entries.
static void Describe(TypeDescription<LeaderboardsGetResult>& type)
{
    type.Is<ICloudDto>().Json<&LeaderboardsGetResult::Scores>("scores");
}

// As in the tournament submission, the score is a nested record that names its leaderboard itself;
// there is no leaderboard key beside it.
static void Describe(TypeDescription<LeaderboardSubmitParameters>& type)
{
    type.Is<ICloudDto>().Json<&LeaderboardSubmitParameters::Score>("score");
}

// The answer's score is a LeaderboardScoreDTO, which has a userId that the submitted record lacks.
static void Describe(TypeDescription<LeaderboardSubmitResult>& type)
{
    type.Is<ICloudDto>().Json<&LeaderboardSubmitResult::Score>("score");
}

// Also the base of the join and submit parameters below, which thus carry the featureId as well.
static void Describe(TypeDescription<StarTournamentStatusParameters>& type)
{
    type.Is<ICloudDto>().Json<&StarTournamentStatusParameters::FeatureId>("featureId");
}

static void Describe(TypeDescription<StarTournamentJoinParameters>& type)
{
    type.Is<StarTournamentStatusParameters>().Json<&StarTournamentJoinParameters::Level>("level");
}

// For 2 stars on level 40 the fields are "stars": 2 and "levelId": 40, beside the base's
// featureId.
static void Describe(TypeDescription<StarTournamentSubmitParameters>& type)
{
    type.Is<StarTournamentStatusParameters>()
        .Json<&StarTournamentSubmitParameters::Stars>("stars")
        .Json<&StarTournamentSubmitParameters::LevelId>("levelId");
}

static void Describe(TypeDescription<StarTournamentEntryDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&StarTournamentEntryDTO::UserId>("userId")
        .Json<&StarTournamentEntryDTO::DeviceId>("deviceId")
        .Json<&StarTournamentEntryDTO::Stars>("stars")
        .Json<&StarTournamentEntryDTO::MaxLevel>("maxLevel");
}

// Adds the tournamentId to the fields of an ordinary entry; the entries in the list of competitors
// do without it.
static void Describe(TypeDescription<StarTournamentPlayerEntryDTO>& type)
{
    type.Is<StarTournamentEntryDTO>().Json<&StarTournamentPlayerEntryDTO::TournamentId>("tournamentId");
}

static void Describe(TypeDescription<StarTournamentCompetitorsDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&StarTournamentCompetitorsDTO::Entries>("entries")
        .Json<&StarTournamentCompetitorsDTO::Users>("users");
}

// The player's own entry stands apart from the competitors, and its type is the one with the
// tournamentId.
static void Describe(TypeDescription<StarTournamentStatusResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&StarTournamentStatusResult::Entry>("entry")
        .Json<&StarTournamentStatusResult::Competitors>("competitors")
        .Json<&StarTournamentStatusResult::FeatureId>("featureId")
        .Json<&StarTournamentStatusResult::EndAt>("endAt");
}

static void Describe(TypeDescription<StarTournamentPresentResult::PresentResultEnum>& type)
{
    DescribePresentOutcomes(type);
}

// Unlike TournamentPresentResult this does not extend the status result: it has no entry,
// featureId or endAt, so these must be kept from an earlier status if they are needed.
static void Describe(TypeDescription<StarTournamentPresentResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&StarTournamentPresentResult::PresentResult>("presentResult")
        .Json<&StarTournamentPresentResult::Competitors>("competitors");
}

// Level dash has the same layering as star tournaments, but with types of its own: a change to the
// star tournament parameters does not reach it.
static void Describe(TypeDescription<LevelDashStatusParameters>& type)
{
    type.Is<ICloudDto>().Json<&LevelDashStatusParameters::FeatureId>("featureId");
}

static void Describe(TypeDescription<LevelDashJoinParameters>& type)
{
    type.Is<LevelDashStatusParameters>().Json<&LevelDashJoinParameters::Level>("level");
}

static void Describe(TypeDescription<LevelDashSubmitParameters>& type)
{
    type.Is<LevelDashStatusParameters>().Json<&LevelDashSubmitParameters::LevelId>("levelId");
}

// One entry type serves both the player and the competitors, so the tournamentId is bound here and
// not in a derived record.
static void Describe(TypeDescription<LevelDashEntryDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&LevelDashEntryDTO::UserId>("userId")
        .Json<&LevelDashEntryDTO::DeviceId>("deviceId")
        .Json<&LevelDashEntryDTO::MaxLevel>("maxLevel")
        .Json<&LevelDashEntryDTO::TournamentId>("tournamentId");
}

static void Describe(TypeDescription<LevelDashCompetitorsDTO>& type)
{
    type.Is<ICloudDto>().Json<&LevelDashCompetitorsDTO::Entries>("entries").Json<&LevelDashCompetitorsDTO::Users>(
        "users");
}

static void Describe(TypeDescription<LevelDashResult::RewardStatusEnum>& type)
{
    DescribePresentOutcomes(type);
    // Default exists in this enum alone, so the helper that the other outcome enums share cannot
    // name it, and it is added here.
    type.Value(LevelDashResult::RewardStatusEnum::Default, "Default");
}

// Carries the status of the reward together with the entry and the competitors, where star
// tournaments have two separate results.
static void Describe(TypeDescription<LevelDashResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&LevelDashResult::RewardStatus>("rewardStatus")
        .Json<&LevelDashResult::Entry>("entry")
        .Json<&LevelDashResult::FeatureId>("featureId")
        .Json<&LevelDashResult::EndAt>("endAt")
        .Json<&LevelDashResult::Competitors>("competitors");
}

void RegisterCompetitionRecords(Engine::TypeModule& module)
{
    // The nested enums are types of their own and have to be listed too. Enums, bases and nested
    // records of this file stand before the records that use them; the user records are not among
    // them, as they belong to another group.
    module.Add<TournamentReferenceParameters, TournamentJoinParameters::TournamentTypeEnum, TournamentJoinParameters,
        LeaderboardSubmitDTO, TournamentSubmitParameters, TournamentEntryDTO, TournamentResult,
        TournamentPresentResult::PresentResultEnum, TournamentPresentResult, LeaderboardsGetParameters,
        LeaderboardScoreDTO, LeaderboardsGetResult, LeaderboardSubmitParameters, LeaderboardSubmitResult,
        StarTournamentStatusParameters, StarTournamentJoinParameters, StarTournamentSubmitParameters,
        StarTournamentEntryDTO, StarTournamentPlayerEntryDTO, StarTournamentCompetitorsDTO, StarTournamentStatusResult,
        StarTournamentPresentResult::PresentResultEnum, StarTournamentPresentResult, LevelDashStatusParameters,
        LevelDashJoinParameters, LevelDashSubmitParameters, LevelDashEntryDTO, LevelDashCompetitorsDTO,
        LevelDashResult::RewardStatusEnum, LevelDashResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
