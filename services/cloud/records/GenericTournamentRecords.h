/*
 * Declares the requests and results of generic tournaments as plain structs with default values.
 * Requests that concern one tournament build on an id record, and so do the replies, through a
 * base response that holds the player's entry and the competitors. The status and present results
 * add their own members to that base. The profile half repeats this shape with profiles in place
 * of users and devices.
 */
#pragma once

#include "engine/text/DateTime.h"
#include "services/cloud/records/ProfileRecords.h"
#include "services/cloud/records/UserRecords.h"

// Tournaments whose score is free-form: between users, and between profiles.

namespace KorvaneModules::KorvaneCloud::Api {

struct GenericTournamentIdParameters : ICloudDto {
    MaybeText FeatureId;
};

struct GenericTournamentJoinParameters : GenericTournamentIdParameters {
    MaybeTable Joinparams;
    MaybeTable Score;
};

struct GenericTournamentSubmitParameters : GenericTournamentIdParameters {
    MaybeTable Score;
};

struct GenericTournamentGetPastUnclaimedParameters : ICloudDto {
    MaybeText Kind;
};

// Same member as GenericTournamentIdParameters, but this one is the root of the replies and that
// one of the requests.
struct GenericTournamentIdDTO : ICloudDto {
    MaybeText FeatureId;
};

struct GenericTournamentBaseEntryDTO : ICloudDto {
    MaybeText Type;
    Engine::DateTime UpdatedAt;
    int32_t TournamentTier = 0;
    bool Presented = false;
    Engine::DateTime CreatedAt;
    MaybeText FeatureId;
    int64_t TournamentId = 0;
};

struct GenericTournamentPlayerEntryDTO : GenericTournamentBaseEntryDTO {
    MaybeText Id;
    MaybeText User;
    MaybeText Device;
    MaybeTable Score;
};

// Not derived from the base entry, so code that handles GenericTournamentBaseEntryDTO can't take a
// competitor's entry.
struct GenericTournamentEntryDTO : ICloudDto {
    MaybeText Id;
    MaybeText User;
    MaybeText Device;
    MaybeTable Score;
};

struct GenericTournamentCompetitorsDTO : ICloudDto {
    MaybeList<Ref<GenericTournamentEntryDTO>> Entries;
    MaybeList<Ref<BasicCloudUserDTO>> Users;
};

struct GenericTournamentBaseResponseDTO : GenericTournamentIdDTO {
    Ref<GenericTournamentPlayerEntryDTO> Entry;
    Ref<GenericTournamentCompetitorsDTO> Competitors;
};

struct GenericTournamentStatusResult : GenericTournamentBaseResponseDTO {
    // Same type as the inherited Competitors, so code written for one list can take the other.
    Ref<GenericTournamentCompetitorsDTO> RawCompetitors;
    // A plain 32-bit integer, unlike the entry's dates, which are Engine::DateTime.
    int32_t EndAt = 0;
};

struct GenericTournamentPresentResult : GenericTournamentBaseResponseDTO {
    enum class PresentResultEnum : int32_t {
        Unknown = -2,
        NoValidEntry = -1,
        TournamentActive = 0,
        Presented = 1,
        PreviouslyPresented = 2
    };

    // A result that hasn't been filled reads as TournamentActive (0), not as Unknown (-2).
    PresentResultEnum PresentResult = PresentResultEnum::TournamentActive;
};

struct GenericTournamentProfilePlayerEntryDTO : GenericTournamentBaseEntryDTO {
    MaybeText Id;
    MaybeText Profile;
    MaybeTable Score;
};

struct GenericTournamentProfileEntryDTO : ICloudDto {
    MaybeText Id;
    MaybeText Profile;
    MaybeTable Score;
};

struct GenericTournamentProfileCompetitorsDTO : ICloudDto {
    MaybeList<Ref<GenericTournamentProfileEntryDTO>> Entries;
    MaybeList<Ref<ProfileDTO>> Profiles;
};

struct GenericTournamentProfileBaseResponseDTO : GenericTournamentIdDTO {
    Ref<GenericTournamentProfilePlayerEntryDTO> Entry;
    Ref<GenericTournamentProfileCompetitorsDTO> Competitors;
};

struct GenericTournamentProfileStatusResult : GenericTournamentProfileBaseResponseDTO {
    Ref<GenericTournamentProfileCompetitorsDTO> RawCompetitors;
    int32_t EndAt = 0;
};

struct GenericTournamentProfilePresentResult : GenericTournamentProfileBaseResponseDTO {
    // A separate type from the enum of the user family. Values don't convert between the two
    // without a cast, and a new outcome has to be added to both.
    enum class PresentResultEnum : int32_t {
        Unknown = -2,
        NoValidEntry = -1,
        TournamentActive = 0,
        Presented = 1,
        PreviouslyPresented = 2
    };

    PresentResultEnum PresentResult = PresentResultEnum::TournamentActive;
};

} // namespace KorvaneModules::KorvaneCloud::Api
