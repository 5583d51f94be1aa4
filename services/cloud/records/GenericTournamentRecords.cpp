/*
 * Ties the records of generic tournaments to JSON keys, first for the tournaments between users
 * and then for those between profiles. Describe names the direct base of a struct and lists the
 * members that the struct itself declares, so inherited keys are written once, on the base. The
 * two families share the base entry and the id record but have separate competitor, response and
 * result types. The registration at the end adds the records and the two nested enums in a single
 * call.
 */
#include "services/cloud/records/GenericTournamentRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/internal/PresentOutcomes.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<GenericTournamentIdParameters>& type)
{
    type.Is<ICloudDto>().Json<&GenericTournamentIdParameters::FeatureId>("featureId");
}

// "featureId" isn't repeated here, as it belongs to the base named in Is. A join thus has three
// keys: "featureId" from the base, then "joinparams" and "score". The key "joinparams" has no
// inner capital, unlike the other compound keys in this file.
static void Describe(TypeDescription<GenericTournamentJoinParameters>& type)
{
    type.Is<GenericTournamentIdParameters>()
        .Json<&GenericTournamentJoinParameters::Joinparams>("joinparams")
        .Json<&GenericTournamentJoinParameters::Score>("score");
}

// Differs from a join by having no "joinparams"; the score goes under the same key in both.
static void Describe(TypeDescription<GenericTournamentSubmitParameters>& type)
{
    type.Is<GenericTournamentIdParameters>().Json<&GenericTournamentSubmitParameters::Score>("score");
}

// Derives straight from ICloudDto, so this request has no "featureId": it asks by kind, not for
// one tournament.
static void Describe(TypeDescription<GenericTournamentGetPastUnclaimedParameters>& type)
{
    type.Is<ICloudDto>().Json<&GenericTournamentGetPastUnclaimedParameters::Kind>("kind");
}

static void Describe(TypeDescription<GenericTournamentIdDTO>& type)
{
    type.Is<ICloudDto>().Json<&GenericTournamentIdDTO::FeatureId>("featureId");
}

// Shared by the player's entry in both families. A key changed here changes for users and for
// profiles at once.
static void Describe(TypeDescription<GenericTournamentBaseEntryDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&GenericTournamentBaseEntryDTO::Type>("type")
        .Json<&GenericTournamentBaseEntryDTO::UpdatedAt>("updatedAt")
        .Json<&GenericTournamentBaseEntryDTO::TournamentTier>("tournamentTier")
        .Json<&GenericTournamentBaseEntryDTO::Presented>("presented")
        .Json<&GenericTournamentBaseEntryDTO::CreatedAt>("createdAt")
        .Json<&GenericTournamentBaseEntryDTO::FeatureId>("featureId")
        .Json<&GenericTournamentBaseEntryDTO::TournamentId>("tournamentId");
}

// The player's own entry has the seven keys of the base and the four below, eleven in all.
static void Describe(TypeDescription<GenericTournamentPlayerEntryDTO>& type)
{
    type.Is<GenericTournamentBaseEntryDTO>()
        .Json<&GenericTournamentPlayerEntryDTO::Id>("_id")
        .Json<&GenericTournamentPlayerEntryDTO::User>("user")
        .Json<&GenericTournamentPlayerEntryDTO::Device>("device")
        .Json<&GenericTournamentPlayerEntryDTO::Score>("score");
}

// An entry in the list of competitors. It has the same four keys as the player's entry but not the
// base, so tier, dates and the presented flag aren't described for competitors.
static void Describe(TypeDescription<GenericTournamentEntryDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&GenericTournamentEntryDTO::Id>("_id")
        .Json<&GenericTournamentEntryDTO::User>("user")
        .Json<&GenericTournamentEntryDTO::Device>("device")
        .Json<&GenericTournamentEntryDTO::Score>("score");
}

static void Describe(TypeDescription<GenericTournamentCompetitorsDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&GenericTournamentCompetitorsDTO::Entries>("entries")
        .Json<&GenericTournamentCompetitorsDTO::Users>("users");
}

// Common part of the status and present results: the id from the base, the player's entry and the
// competitors.
static void Describe(TypeDescription<GenericTournamentBaseResponseDTO>& type)
{
    type.Is<GenericTournamentIdDTO>()
        .Json<&GenericTournamentBaseResponseDTO::Entry>("entry")
        .Json<&GenericTournamentBaseResponseDTO::Competitors>("competitors");
}

static void Describe(TypeDescription<GenericTournamentStatusResult>& type)
{
    type.Is<GenericTournamentBaseResponseDTO>()
        .Json<&GenericTournamentStatusResult::RawCompetitors>("rawCompetitors")
        .Json<&GenericTournamentStatusResult::EndAt>("endAt");
}

// An enum has no base to name, so there is no Is call. The shared helper describes the outcomes
// for both families, whose enums have the same names and values but are distinct types to the
// compiler.
static void Describe(TypeDescription<GenericTournamentPresentResult::PresentResultEnum>& type)
{
    DescribePresentOutcomes(type);
}

static void Describe(TypeDescription<GenericTournamentPresentResult>& type)
{
    type.Is<GenericTournamentBaseResponseDTO>().Json<&GenericTournamentPresentResult::PresentResult>("presentResult");
}

// The profile family starts here. One "profile" key stands where the user family has "user" and
// "device".
static void Describe(TypeDescription<GenericTournamentProfilePlayerEntryDTO>& type)
{
    type.Is<GenericTournamentBaseEntryDTO>()
        .Json<&GenericTournamentProfilePlayerEntryDTO::Id>("_id")
        .Json<&GenericTournamentProfilePlayerEntryDTO::Profile>("profile")
        .Json<&GenericTournamentProfilePlayerEntryDTO::Score>("score");
}

static void Describe(TypeDescription<GenericTournamentProfileEntryDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&GenericTournamentProfileEntryDTO::Id>("_id")
        .Json<&GenericTournamentProfileEntryDTO::Profile>("profile")
        .Json<&GenericTournamentProfileEntryDTO::Score>("score");
}

// Lists the people under "profiles", where the user family has "users"; the entries keep the same
// key.
static void Describe(TypeDescription<GenericTournamentProfileCompetitorsDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&GenericTournamentProfileCompetitorsDTO::Entries>("entries")
        .Json<&GenericTournamentProfileCompetitorsDTO::Profiles>("profiles");
}

// Repeats the keys of the user family's base response. The members hold other types, so the two
// can't share one description.
static void Describe(TypeDescription<GenericTournamentProfileBaseResponseDTO>& type)
{
    type.Is<GenericTournamentIdDTO>()
        .Json<&GenericTournamentProfileBaseResponseDTO::Entry>("entry")
        .Json<&GenericTournamentProfileBaseResponseDTO::Competitors>("competitors");
}

static void Describe(TypeDescription<GenericTournamentProfileStatusResult>& type)
{
    type.Is<GenericTournamentProfileBaseResponseDTO>()
        .Json<&GenericTournamentProfileStatusResult::RawCompetitors>("rawCompetitors")
        .Json<&GenericTournamentProfileStatusResult::EndAt>("endAt");
}

static void Describe(TypeDescription<GenericTournamentProfilePresentResult::PresentResultEnum>& type)
{
    DescribePresentOutcomes(type);
}

static void Describe(TypeDescription<GenericTournamentProfilePresentResult>& type)
{
    type.Is<GenericTournamentProfileBaseResponseDTO>().Json<&GenericTournamentProfilePresentResult::PresentResult>(
        "presentResult");
}

// Adds 18 records and 2 enums. The list names bases before the types derived from them and follows
// the order of the Describe overloads, which makes a forgotten type easy to spot.
void RegisterGenericTournamentRecords(Engine::TypeModule& module)
{
    module.Add<GenericTournamentIdParameters, GenericTournamentJoinParameters, GenericTournamentSubmitParameters,
        GenericTournamentGetPastUnclaimedParameters, GenericTournamentIdDTO, GenericTournamentBaseEntryDTO,
        GenericTournamentPlayerEntryDTO, GenericTournamentEntryDTO, GenericTournamentCompetitorsDTO,
        GenericTournamentBaseResponseDTO, GenericTournamentStatusResult,
        GenericTournamentPresentResult::PresentResultEnum, GenericTournamentPresentResult,
        GenericTournamentProfilePlayerEntryDTO, GenericTournamentProfileEntryDTO,
        GenericTournamentProfileCompetitorsDTO, GenericTournamentProfileBaseResponseDTO,
        GenericTournamentProfileStatusResult, GenericTournamentProfilePresentResult::PresentResultEnum,
        GenericTournamentProfilePresentResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
