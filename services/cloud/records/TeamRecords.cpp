#include "services/cloud/records/TeamRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<CreateTeamParametersTeam>& type)
{
    type.Is<ICloudDto>()
        .Json<&CreateTeamParametersTeam::Name>("name")
        .Json<&CreateTeamParametersTeam::Description>("description")
        .Json<&CreateTeamParametersTeam::Type>("type")
        .Json<&CreateTeamParametersTeam::Banner>("banner")
        .Json<&CreateTeamParametersTeam::RequiredLevel>("requiredLevel");
}

static void Describe(TypeDescription<CreateTeamParameters>& type)
{
    type.Is<ICloudDto>().Json<&CreateTeamParameters::Team>("team");
}

static void Describe(TypeDescription<TeamIdDTO>& type)
{
    type.Is<ICloudDto>().Json<&TeamIdDTO::Id>("_id");
}

static void Describe(TypeDescription<CreateTeamResult>& type)
{
    type.Is<ICloudDto>().Json<&CreateTeamResult::Team>("team");
}

static void Describe(TypeDescription<UpdateTeamParameters>& type)
{
    type.Is<ICloudDto>().Json<&UpdateTeamParameters::Team>("team");
}

static void Describe(TypeDescription<GetTeamParameters>& type)
{
    type.Is<ICloudDto>().Json<&GetTeamParameters::TeamId>("teamId").Json<&GetTeamParameters::Fields>("fields");
}

static void Describe(TypeDescription<TeamUserDTO>& type)
{
    type.Is<ProfileDTO>().Json<&TeamUserDTO::Score>("score").Json<&TeamUserDTO::Helps>("helps");
}

static void Describe(TypeDescription<TeamDTO::TypeEnum>& type)
{
    using enum TeamDTO::TypeEnum;
    type.Value(open, "open").Value(closed, "closed");
}

static void Describe(TypeDescription<TeamDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&TeamDTO::Type>("type")
        .Json<&TeamDTO::Id>("_id")
        .Json<&TeamDTO::Name>("name")
        .Json<&TeamDTO::Description>("description")
        .Json<&TeamDTO::Banner>("banner")
        .Json<&TeamDTO::RequiredLevel>("requiredLevel")
        .Json<&TeamDTO::Owner>("owner")
        .Json<&TeamDTO::Members>("members")
        .Json<&TeamDTO::MembersCount>("membersCount")
        .Json<&TeamDTO::Country>("country")
        .Json<&TeamDTO::Score>("score")
        .Json<&TeamDTO::Helps>("helps")
        .Json<&TeamDTO::Settings>("settings")
        .Json<&TeamDTO::LastActiveAt>("lastActiveAt");
}

static void Describe(TypeDescription<GetTeamResult>& type)
{
    type.Is<ICloudDto>().Json<&GetTeamResult::Team>("team");
}

static void Describe(TypeDescription<TeamSearchFilterDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&TeamSearchFilterDTO::Country>("country")
        .Json<&TeamSearchFilterDTO::Name>("name")
        .Json<&TeamSearchFilterDTO::MaxRequiredLevel>("maxRequiredLevel")
        .Json<&TeamSearchFilterDTO::Full>("full")
        .Json<&TeamSearchFilterDTO::Type>("type");
}

static void Describe(TypeDescription<SearchTeamParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&SearchTeamParameters::Filters>("filters")
        .Json<&SearchTeamParameters::SortField>("sortField")
        .Json<&SearchTeamParameters::Descending>("descending")
        .Json<&SearchTeamParameters::MaxResults>("maxResults");
}

static void Describe(TypeDescription<SearchTeamResult>& type)
{
    type.Is<ICloudDto>().Json<&SearchTeamResult::Teams>("teams");
}

static void Describe(TypeDescription<PatchTeamSettingsParameters>& type)
{
    type.Is<ICloudDto>().Json<&PatchTeamSettingsParameters::Set>("set").Json<&PatchTeamSettingsParameters::Unset>(
        "unset");
}

static void Describe(TypeDescription<PatchTeamSettingsResult>& type)
{
    type.Is<ICloudDto>().Json<&PatchTeamSettingsResult::Settings>("settings");
}

static void Describe(TypeDescription<ChangeTeamOwnerParameters>& type)
{
    type.Is<ICloudDto>().Json<&ChangeTeamOwnerParameters::NewOwnerId>("newOwnerId");
}

static void Describe(TypeDescription<RemoveTeamMemberParameters>& type)
{
    type.Is<ICloudDto>().Json<&RemoveTeamMemberParameters::ProfileId>("profileId");
}

static void Describe(TypeDescription<CreateTeamInviteParameters>& type)
{
    type.Is<ICloudDto>().Json<&CreateTeamInviteParameters::InvitedProfileId>("invitedProfileId");
}

static void Describe(TypeDescription<TeamInviteDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&TeamInviteDTO::Id>("_id")
        .Json<&TeamInviteDTO::CreatedAt>("createdAt")
        .Json<&TeamInviteDTO::Inviter>("inviter")
        .Json<&TeamInviteDTO::Team>("team");
}

static void Describe(TypeDescription<GetTeamInvitesResult>& type)
{
    type.Is<ICloudDto>().Json<&GetTeamInvitesResult::Invites>("invites");
}

static void Describe(TypeDescription<RespondToTeamInviteParameters>& type)
{
    type.Is<ICloudDto>().Json<&RespondToTeamInviteParameters::InviteId>("inviteId");
}

static void Describe(TypeDescription<AcceptTeamInviteResult>& type)
{
    type.Is<ICloudDto>().Json<&AcceptTeamInviteResult::Outcome>("outcome");
}

static void Describe(TypeDescription<JoinTeamParameters>& type)
{
    type.Is<ICloudDto>().Json<&JoinTeamParameters::TeamId>("teamId");
}

static void Describe(TypeDescription<JoinTeamRequestParameters>& type)
{
    type.Is<ICloudDto>().Json<&JoinTeamRequestParameters::TeamId>("teamId");
}

static void Describe(TypeDescription<JoinRequestDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&JoinRequestDTO::Id>("_id")
        .Json<&JoinRequestDTO::CreatedAt>("createdAt")
        .Json<&JoinRequestDTO::Profile>("profile");
}

static void Describe(TypeDescription<GetJoinTeamRequestsResult>& type)
{
    type.Is<ICloudDto>().Json<&GetJoinTeamRequestsResult::JoinRequests>("joinRequests");
}

static void Describe(TypeDescription<RespondToTeamJoinRequestParameters>& type)
{
    type.Is<ICloudDto>().Json<&RespondToTeamJoinRequestParameters::RequestId>("requestId");
}

static void Describe(TypeDescription<TeamInboxGetNewCountParameters>& type)
{
    type.Is<ICloudDto>().Json<&TeamInboxGetNewCountParameters::LastReceivedInboxTimestamp>(
        "lastReceivedInboxTimestamp");
}

static void Describe(TypeDescription<TeamInboxGetNewCountResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&TeamInboxGetNewCountResult::Invites>("invites")
        .Json<&TeamInboxGetNewCountResult::JoinRequests>("joinRequests");
}

static void Describe(TypeDescription<GetTeamLeaderboardParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&GetTeamLeaderboardParameters::Country>("country")
        .Json<&GetTeamLeaderboardParameters::MaxResults>("maxResults");
}

static void Describe(TypeDescription<GetTeamLeaderboardResult>& type)
{
    type.Is<ICloudDto>().Json<&GetTeamLeaderboardResult::Teams>("teams");
}

static void Describe(TypeDescription<GetTeamUserLeaderboardParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&GetTeamUserLeaderboardParameters::Country>("country")
        .Json<&GetTeamUserLeaderboardParameters::MaxResults>("maxResults");
}

static void Describe(TypeDescription<TeamUserWithTeamDTO>& type)
{
    type.Is<ICloudDto>().Json<&TeamUserWithTeamDTO::Profile>("profile").Json<&TeamUserWithTeamDTO::Team>("team");
}

static void Describe(TypeDescription<GetTeamUserLeaderboardResult>& type)
{
    type.Is<ICloudDto>().Json<&GetTeamUserLeaderboardResult::Profiles>("profiles");
}

void RegisterTeamRecords(Engine::TypeModule& module)
{
    module.Add<CreateTeamParametersTeam, CreateTeamParameters, TeamIdDTO, CreateTeamResult, UpdateTeamParameters,
        GetTeamParameters, TeamUserDTO, TeamDTO::TypeEnum, TeamDTO, GetTeamResult, TeamSearchFilterDTO,
        SearchTeamParameters, SearchTeamResult, PatchTeamSettingsParameters, PatchTeamSettingsResult,
        ChangeTeamOwnerParameters, RemoveTeamMemberParameters, CreateTeamInviteParameters, TeamInviteDTO,
        GetTeamInvitesResult, RespondToTeamInviteParameters, AcceptTeamInviteResult, JoinTeamParameters,
        JoinTeamRequestParameters, JoinRequestDTO, GetJoinTeamRequestsResult, RespondToTeamJoinRequestParameters,
        TeamInboxGetNewCountParameters, TeamInboxGetNewCountResult, GetTeamLeaderboardParameters,
        GetTeamLeaderboardResult, GetTeamUserLeaderboardParameters, TeamUserWithTeamDTO,
        GetTeamUserLeaderboardResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
