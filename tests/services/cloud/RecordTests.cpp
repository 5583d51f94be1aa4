/*
 * Sends every cloud record through the JSON serializer and compares the text that comes out. The
 * first test finds the record classes through the type registry and takes a sample document for
 * each from a JSON file, in which samples may refer to one another. The other tests fix the finer
 * rules: what is left out, what becomes null, and how enumerations and dates are read.
 */
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonSerializer.h"
#include "services/cloud/records/AllRecords.h"

#include <gtest/gtest.h>

using namespace KorvaneModules;
using namespace KorvaneCloud::Api;

namespace {

/// A document for each record as the service writes it. "@Name" stands for that record's, "@base" adds its keys.
class Samples {
public:
    // Calls itself through Expand for each reference, so samples must not refer to each other in a
    // circle.
    JsonTable Of(const std::string& record) const { return *Expand(all[record]).As<JsonTable>(); }
    size_t Count() const { return all.Count(); }

private:
    JsonValue Expand(JsonValue value) const
    {
        if (const std::string* const text = value.As<std::string>(); text && text->starts_with('@'))
            return Of(text->substr(1));
        if (JsonList* const list = value.As<JsonList>()) {
            for (JsonValue& item : *list)
                item = Expand(item);
        } else if (const JsonTable* const table = value.As<JsonTable>()) {
            // The keys of the base go in first and the record's own are set after them. With
            // {"@base": "A", "x": "@B"} the result holds the keys of A, then x with the whole
            // sample of B.
            JsonTable expanded = table->Contains("@base") ? Of((*table)["@base"].ToText()) : JsonTable();
            for (const auto& [key, field] : *table)
                expanded.Set(key, Expand(field));
            // The loop has copied this key along with the others, and no record knows it.
            expanded.Remove("@base");
            return expanded;
        }
        return value;
    }

    const JsonTable all = hashtableFromJson(Engine::Files::ReadText(Engine::Paths::Parent(Engine::Folders::Content())
                                                + "/tests/services/cloud/RecordSamples.json"))
                              .value();
};

} // namespace

TEST(CloudRecords, EachReadsAndWritesItsKeys)
{
    const Samples samples;
    size_t count = 0;
    for (const auto& module : Engine::Types::Modules()) {
        for (const auto& type : module->Classes()) {
            if (type->nameSpace != "KorvaneModules.KorvaneCloud.Api" || !type->IsA(typeid(ICloudDto)))
                continue;
            // Cuts off the namespace and the dot after it, which leaves the name the samples go
            // by.
            const JsonTable sample = samples.Of(type->fullName.substr(type->nameSpace.size() + 1));
            const Engine::AnyRef record = JsonSerializer::HashtableToObject(type->id, sample);
            EXPECT_EQ(toJson(JsonSerializer::ObjectToHashtable(record)), toJson(sample)) << type->fullName;
            ++count;
        }
    }
    // Finds a sample whose class is gone or not registered; the loop alone would pass over it.
    EXPECT_EQ(count, samples.Count());
}

TEST(CloudRecords, LeaveOutWhatHoldsNothingButWriteListsAsNull)
{
    EXPECT_EQ(JsonSerializer::Encode(UserInformationDTO()), R"({"friendIds":null})");
    EXPECT_EQ(JsonSerializer::Encode(SearchTeamParameters()), "{}");
    EXPECT_EQ(JsonSerializer::Encode(AssetBundlesGetResult()), R"({"version":0,"assetBundles":null})");

    // Empty is not the same as unset: once assigned, an empty text, an empty list and false are
    // all written. The keys come in the record's order, not in that of the assignments.
    UserInformationDTO empty;
    empty.DisplayName = "";
    empty.FriendIds.emplace();
    empty.PushEnabled = false;
    EXPECT_EQ(JsonSerializer::Encode(empty), R"({"friendIds":[],"displayName":"","pushEnabled":false})");
}

TEST(CloudRecords, InAListOfTheirBaseAreWrittenWithAllTheirKeys)
{
    StarTournamentCompetitorsDTO competitors;
    competitors.Users = {{MakeRef<CloudUserDTO>()}};
    EXPECT_EQ(JsonSerializer::Encode(competitors), R"({"entries":null,"users":[{"pushEnabled":false}]})");
}

TEST(CloudRecords, ReadEnumerationsByNumberOrNameAndDatesAsServicesWriteThem)
{
    using enum LevelDashResult::RewardStatusEnum;
    // A missing status reads as TournamentActive, and an unknown name gives Unknown instead of an
    // error.
    for (const auto& [text, status] : {std::pair{"{}", TournamentActive}, {R"({"rewardStatus": -100})", Default},
             {R"({"rewardStatus": "Presented"})", Presented}, {R"({"rewardStatus": "Lost"})", Unknown}})
        EXPECT_EQ(JsonSerializer::Decode<LevelDashResult>(text)->RewardStatus, status) << text;

    const auto entry = JsonSerializer::Decode<GenericTournamentBaseEntryDTO>(
        R"({"createdAt": "2024-03-05T17:04:09Z", "updatedAt": "2024-03-05T17:04:09.500Z"})");
    EXPECT_EQ(entry->CreatedAt, Engine::DateTime(2024, 3, 5, 17, 4, 9));
    EXPECT_EQ(entry->UpdatedAt.SecondsSince(entry->CreatedAt), 0.5);
}
