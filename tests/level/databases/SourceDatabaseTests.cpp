/*
 * Checks the level database that is served straight from its sources: which level and track answer
 * to an index, when the main levels can be reordered and where the metadata come from. Serve puts
 * a new database over the same sources at each call, so a test can change them and ask again.
 */
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/EditorLevelDatabaseFromSources.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/QuarlowLevel.h"

#include <gtest/gtest.h>

using namespace KorvaneModules::LevelAssetFramework;
using namespace Client::LevelAssetDatabase;
using Engine::MakeRef;
using Engine::Ref;
using KorvaneModules::Quarlow::QuarlowLevel;

namespace {

Ref<BaseLevelAsset> Level(const std::string& name)
{
    const auto level = MakeRef<QuarlowLevel>();
    level->SetName(name);
    return level;
}

class SourceDatabase : public testing::Test {
protected:
    SourceDatabase()
    {
        // The levels named "never" are shadowed: the first entry for an index and the first track
        // of a name win, and an empty name asks for the main levels.
        sources->mainLevels = {Level("first"), Level("second")};
        sources->tracks = {{"easy", {{1, Level("easy second")}, {1, Level("never")}}}, {"easy", {{0, Level("never")}}},
            {"", {{0, Level("never")}}}};
    }

    Ref<ILevelAssetDatabase> Serve() const
    {
        return MakeRef<EditorLevelDatabaseFromSources>(sources, MakeRef<CustomMetaDataExtractor>());
    }

    const Ref<LevelAssetDatabaseWithSources> sources = MakeRef<MainLevelAssetDatabaseWithSources>();
};

} // namespace

TEST_F(SourceDatabase, ATrackReplacesOnlyTheLevelsThatItHas)
{
    // The easy track has no index 0, so the main level answers with an empty track id. "Easy" does
    // the same, since the case of the name matters.
    const struct {
        int index;
        const char* asked;
        const char* level;
        const char* track;
    } cases[] = {
        {1, "easy", "easy second", "easy"}, {0, "easy", "first", ""}, {1, "Easy", "second", ""}, {0, "", "first", ""}};
    for (const auto& row : cases) {
        SCOPED_TRACE(testing::Message() << row.index << " of \"" << row.asked << '"');
        const Ref<ILevelAssetProxy> proxy = Serve()->Get(row.index, row.asked);
        EXPECT_EQ(proxy->LoadAsset<QuarlowLevel>()->Name(), row.level);
        EXPECT_EQ(proxy->TrackId(), row.track);
    }
    const Ref<ILevelAssetEntry> entry = sources->Get(1, "easy", CustomMetaDataExtractor());
    EXPECT_EQ(Engine::Cast<ILevelAssetLoader>(Serve())->ReloadEntry(entry), entry);
}

TEST_F(SourceDatabase, IsReorderedOnlyWhenNoLevelGetsLost)
{
    // This order lacks the first level, so it is ignored as a whole.
    sources->ReorderMainLevels({sources->mainLevels[1]});
    EXPECT_EQ(sources->GetAsset(0, "")->Name(), "first");
    sources->ReorderMainLevels({sources->mainLevels[1], sources->mainLevels[0]});
    EXPECT_EQ(sources->GetAsset(0, "")->Name(), "second");
}

TEST_F(SourceDatabase, HasMetaDataAlsoForWhatLacksItsRecords)
{
    const auto level = Serve()->Get(0, "")->GetCustomMetaData<CustomClientMetaData>();
    EXPECT_EQ(level->levelTimeInSeconds, 0);
    EXPECT_TRUE(level->levelType.empty() && level->goals.empty());

    EXPECT_TRUE(Serve()->GetMetaData<CustomLevelAssetDatabaseMetaData>());
    sources->BakeMetaData(CustomMetaDataExtractor());
    EXPECT_EQ(Serve()->GetMetaData<LevelAssetDatabaseMetaData>(), sources->bakedMetaData);
    // A baked record is served as it is. This plain one is not of the custom type asked for, hence
    // the bad cast.
    sources->bakedMetaData = MakeRef<LevelAssetDatabaseMetaData>();
    EXPECT_THROW(Serve()->GetMetaData<CustomLevelAssetDatabaseMetaData>(), std::bad_cast);
}
