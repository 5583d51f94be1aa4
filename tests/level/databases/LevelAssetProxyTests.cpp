/*
 * Checks when a LevelAssetProxy takes notice of a new bundle: the test switches the loader's
 * bundle while one proxy has loaded its level and another has not.
 */
#include "level/databases/LevelAssetProxy.h"

#include "level/databases/QuarlowLevel.h"

#include <gtest/gtest.h>

using namespace KorvaneModules::LevelAssetFramework;
using Engine::MakeRef;
using Engine::Ref;
using KorvaneModules::Quarlow::QuarlowLevel;

namespace {

struct Entry final : ILevelAssetEntry {
    explicit Entry(std::string bundle)
        : bundle(std::move(bundle))
    {
    }
    int Index() const override { return 0; }
    const std::string& TrackId() const override { return bundle; }
    const std::string& LoadAssetPath() const override { return bundle; }
    Ref<LevelMetaData> MetaData() const override { return nullptr; }

    std::string bundle;
};

/// Its levels bear the name of the bundle that their entry was made for.
struct Loader final : ILevelAssetLoader {
    // An entry is stale as soon as its path differs from the current bundle. ReloadEntry ignores
    // the stale entry and makes one for the current bundle.
    bool RequiresEntryReload(const ILevelAssetEntry& entry) const override { return entry.LoadAssetPath() != bundle; }
    Ref<ILevelAssetEntry> ReloadEntry(const Ref<ILevelAssetEntry>&) override { return MakeRef<Entry>(bundle); }
    Ref<ILevelAsset> Load(const ILevelAssetEntry& entry) override
    {
        const auto level = MakeRef<QuarlowLevel>();
        level->SetName(entry.LoadAssetPath());
        return level;
    }

    std::string bundle = "old";
};

} // namespace

TEST(LevelAssetProxy, KeepsItsLevelUntilItIsUnloadedAndEachOneFollowsANewBundle)
{
    const auto loader = MakeRef<Loader>();
    LevelAssetProxy loaded(loader, nullptr, MakeRef<Entry>("old"));
    LevelAssetProxy waiting(loader, nullptr, MakeRef<Entry>("old"));
    const Ref<QuarlowLevel> level = loaded.LoadAsset<QuarlowLevel>();
    EXPECT_EQ(level->GetLevelData(), level->GetLevelData());

    loader->bundle = "new";
    // A loaded level is handed out as it is, whatever the bundle. The waiting proxy has loaded
    // nothing yet, so its entry for "old" is replaced first and its level is named "new".
    EXPECT_EQ(loaded.LoadAsset<QuarlowLevel>(), level);
    EXPECT_FALSE(waiting.IsLoaded());
    EXPECT_EQ(waiting.LoadAsset<QuarlowLevel>()->Name(), "new");
    loaded.UnloadAsset();
    EXPECT_EQ(loaded.LoadAsset<QuarlowLevel>()->Name(), "new");
}
