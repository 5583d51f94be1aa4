/*
 * Defines the plain records that are exchanged with the service for four kinds of competition.
 * Parameters go out, results come back, and the DTO records are nested in them. The structs hold
 * data without behaviour; their JSON keys are bound separately, so a new field needs a binding as
 * well.
 */
#pragma once

#include "services/cloud/records/UserRecords.h"

// Tournaments, leaderboards, star tournaments and level dash.

namespace KorvaneModules::KorvaneCloud::Api {

struct TournamentReferenceParameters : ICloudDto {
    int32_t PeriodId = 0;
    int64_t TournamentId = 0;
};

struct TournamentJoinParameters : ICloudDto {
    enum class TournamentTypeEnum : int32_t { Unknown = 0, Bronze = 1, Silver = 2, Gold = 3 };

    // Stays Unknown unless the caller chooses a type before joining.
    TournamentTypeEnum TournamentType = TournamentTypeEnum::Unknown;
};

struct LeaderboardSubmitDTO : ICloudDto {
    int32_t Score = 0;
    int32_t Leaderboard = 0;
};

struct TournamentSubmitParameters : ICloudDto {
    int32_t PeriodId = 0;
    int64_t TournamentId = 0;
    // Has to be created by the caller; the ids alone carry no points.
    Ref<LeaderboardSubmitDTO> Score;
};

struct TournamentEntryDTO : ICloudDto {
    MaybeText UserId;
    MaybeText DeviceId;
    MaybeMap<int32_t> Scores;
};

struct TournamentResult : ICloudDto {
    MaybeList<Ref<TournamentEntryDTO>> Entries;
    MaybeList<Ref<BasicCloudUserDTO>> Users;
    int32_t PeriodId = 0;
    int64_t TournamentId = 0;
    // These two are 32 bits wide, while EndAt of the star tournament and level dash has 64, so
    // shared code needs the wider type.
    int32_t Ends = 0;
    int32_t Closes = 0;
};

struct TournamentPresentResult : TournamentResult {
    enum class PresentResultEnum : int32_t {
        // The numbers are fixed explicitly and repeated in the two other outcome enums; keep the
        // three in step.
        Unknown = -2,
        NoValidEntry = -1,
        TournamentActive = 0,
        Presented = 1,
        PreviouslyPresented = 2
    };

    // A new record starts at TournamentActive, the zero value, and not at Unknown.
    PresentResultEnum PresentResult = PresentResultEnum::TournamentActive;
};

struct LeaderboardsGetParameters : ICloudDto {
    int32_t Leaderboard = 0;
};

struct LeaderboardScoreDTO : ICloudDto {
    int32_t Score = 0;
    MaybeText UserId;
    int32_t Leaderboard = 0;
};

struct LeaderboardsGetResult : ICloudDto {
    MaybeMap<std::vector<Ref<LeaderboardScoreDTO>>> Scores;
};

struct LeaderboardSubmitParameters : ICloudDto {
    // The leaderboard is chosen inside this record, not beside it.
    Ref<LeaderboardSubmitDTO> Score;
};

struct LeaderboardSubmitResult : ICloudDto {
    Ref<LeaderboardScoreDTO> Score;
};

// The feature is named by a text here, where tournaments use a period and a number.
struct StarTournamentStatusParameters : ICloudDto {
    MaybeText FeatureId;
};

struct StarTournamentJoinParameters : StarTournamentStatusParameters {
    int32_t Level = 0;
};

struct StarTournamentSubmitParameters : StarTournamentStatusParameters {
    int32_t Stars = 0;
    int32_t LevelId = 0;
};

struct StarTournamentEntryDTO : ICloudDto {
    MaybeText UserId;
    MaybeText DeviceId;
    int32_t Stars = 0;
    int32_t MaxLevel = 0;
};

// An entry with the tournament's id, used for the player's own standing.
struct StarTournamentPlayerEntryDTO : StarTournamentEntryDTO {
    int64_t TournamentId = 0;
};

struct StarTournamentCompetitorsDTO : ICloudDto {
    MaybeList<Ref<StarTournamentEntryDTO>> Entries;
    MaybeList<Ref<BasicCloudUserDTO>> Users;
};

struct StarTournamentStatusResult : ICloudDto {
    Ref<StarTournamentPlayerEntryDTO> Entry;
    Ref<StarTournamentCompetitorsDTO> Competitors;
    MaybeText FeatureId;
    int64_t EndAt = 0;
};

struct StarTournamentPresentResult : ICloudDto {
    enum class PresentResultEnum : int32_t {
        Unknown = -2,
        NoValidEntry = -1,
        TournamentActive = 0,
        Presented = 1,
        PreviouslyPresented = 2
    };

    PresentResultEnum PresentResult = PresentResultEnum::TournamentActive;
    // Brought along with the outcome, so the final standings can be shown without another status
    // request.
    Ref<StarTournamentCompetitorsDTO> Competitors;
};

struct LevelDashStatusParameters : ICloudDto {
    MaybeText FeatureId;
};

struct LevelDashJoinParameters : LevelDashStatusParameters {
    int32_t Level = 0;
};

struct LevelDashSubmitParameters : LevelDashStatusParameters {
    int32_t LevelId = 0;
};

struct LevelDashEntryDTO : ICloudDto {
    MaybeText UserId;
    MaybeText DeviceId;
    int32_t MaxLevel = 0;
    int64_t TournamentId = 0;
};

struct LevelDashCompetitorsDTO : ICloudDto {
    MaybeList<Ref<LevelDashEntryDTO>> Entries;
    // These are CloudUserDTO, whereas the other competitions list BasicCloudUserDTO, so the lists
    // are not interchangeable.
    MaybeList<Ref<CloudUserDTO>> Users;
};

struct LevelDashResult : ICloudDto {
    enum class RewardStatusEnum : int32_t {
        // Far from the other values, and found in this enum alone.
        Default = -100,
        Unknown = -2,
        NoValidEntry = -1,
        TournamentActive = 0,
        Presented = 1,
        PreviouslyPresented = 2
    };

    // The initial value is TournamentActive, not the enumerator called Default, so a test for
    // Default does not detect a new record.
    RewardStatusEnum RewardStatus = RewardStatusEnum::TournamentActive;
    // The player's own entry has the same type as those of the competitors.
    Ref<LevelDashEntryDTO> Entry;
    MaybeText FeatureId;
    int64_t EndAt = 0;
    Ref<LevelDashCompetitorsDTO> Competitors;
};

} // namespace KorvaneModules::KorvaneCloud::Api
