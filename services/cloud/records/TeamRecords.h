#pragma once

#include "services/cloud/records/ProfileRecords.h"

// Teams, their members, invitations and leaderboards. Times are texts, as the service writes them.

namespace KorvaneModules::KorvaneCloud::Api {

struct CreateTeamParametersTeam : ICloudDto {
    MaybeText Name;
    MaybeText Description;
    /// A text here, and a number in `TeamDTO`.
    MaybeText Type;
    MaybeText Banner;
    int32_t RequiredLevel = 0;
};

struct CreateTeamParameters : ICloudDto {
    Ref<CreateTeamParametersTeam> Team;
};

struct TeamIdDTO : ICloudDto {
    MaybeText Id;
};

struct CreateTeamResult : ICloudDto {
    Ref<TeamIdDTO> Team;
};

struct UpdateTeamParameters : ICloudDto {
    Ref<CreateTeamParametersTeam> Team;
};

struct GetTeamParameters : ICloudDto {
    MaybeText TeamId;
    MaybeList<std::string> Fields;
};

struct TeamUserDTO : ProfileDTO {
    int32_t Score = 0;
    int32_t Helps = 0;
};

struct TeamDTO : ICloudDto {
    enum class TypeEnum : int32_t { open = 0, closed = 1 };

    TypeEnum Type = TypeEnum::open;
    MaybeText Id;
    MaybeText Name;
    MaybeText Description;
    MaybeText Banner;
    int32_t RequiredLevel = 0;
    MaybeText Owner;
    MaybeList<Ref<TeamUserDTO>> Members;
    int32_t MembersCount = 0;
    MaybeText Country;
    int32_t Score = 0;
    int32_t Helps = 0;
    MaybeTable Settings;
    MaybeText LastActiveAt;
};

struct GetTeamResult : ICloudDto {
    Ref<TeamDTO> Team;
};

struct TeamSearchFilterDTO : ICloudDto {
    MaybeText Country;
    MaybeText Name;
    std::optional<int32_t> MaxRequiredLevel;
    std::optional<bool> Full;
    MaybeText Type;
};

struct SearchTeamParameters : ICloudDto {
    Ref<TeamSearchFilterDTO> Filters;
    MaybeText SortField;
    std::optional<bool> Descending;
    std::optional<int32_t> MaxResults;
};

struct SearchTeamResult : ICloudDto {
    MaybeList<Ref<TeamDTO>> Teams;
};

struct PatchTeamSettingsParameters : ICloudDto {
    MaybeTable Set;
    MaybeTable Unset;
};

struct PatchTeamSettingsResult : ICloudDto {
    MaybeTable Settings;
};

struct ChangeTeamOwnerParameters : ICloudDto {
    MaybeText NewOwnerId;
};

struct RemoveTeamMemberParameters : ICloudDto {
    MaybeText ProfileId;
};

struct CreateTeamInviteParameters : ICloudDto {
    MaybeText InvitedProfileId;
};

struct TeamInviteDTO : ICloudDto {
    MaybeText Id;
    MaybeText CreatedAt;
    Ref<ProfileDTO> Inviter;
    Ref<TeamDTO> Team;
};

struct GetTeamInvitesResult : ICloudDto {
    MaybeList<Ref<TeamInviteDTO>> Invites;
};

struct RespondToTeamInviteParameters : ICloudDto {
    MaybeText InviteId;
};

struct AcceptTeamInviteResult : ICloudDto {
    MaybeText Outcome;
};

struct JoinTeamParameters : ICloudDto {
    MaybeText TeamId;
};

struct JoinTeamRequestParameters : ICloudDto {
    MaybeText TeamId;
};

struct JoinRequestDTO : ICloudDto {
    MaybeText Id;
    MaybeText CreatedAt;
    Ref<ProfileDTO> Profile;
};

struct GetJoinTeamRequestsResult : ICloudDto {
    MaybeList<Ref<JoinRequestDTO>> JoinRequests;
};

struct RespondToTeamJoinRequestParameters : ICloudDto {
    MaybeText RequestId;
};

struct TeamInboxGetNewCountParameters : ICloudDto {
    MaybeText LastReceivedInboxTimestamp;
};

struct TeamInboxGetNewCountResult : ICloudDto {
    int32_t Invites = 0;
    int32_t JoinRequests = 0;
};

struct GetTeamLeaderboardParameters : ICloudDto {
    MaybeText Country;
    std::optional<int32_t> MaxResults;
};

struct GetTeamLeaderboardResult : ICloudDto {
    MaybeList<Ref<TeamDTO>> Teams;
};

struct GetTeamUserLeaderboardParameters : ICloudDto {
    MaybeText Country;
    std::optional<int32_t> MaxResults;
};

struct TeamUserWithTeamDTO : ICloudDto {
    Ref<TeamUserDTO> Profile;
    Ref<TeamDTO> Team;
};

struct GetTeamUserLeaderboardResult : ICloudDto {
    MaybeList<Ref<TeamUserWithTeamDTO>> Profiles;
};

} // namespace KorvaneModules::KorvaneCloud::Api
