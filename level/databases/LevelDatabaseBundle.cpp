/*
 * Reads and writes a bundle that holds an index of levels together with the level assets it names.
 * On construction the index is loaded under `IndexName` and checked, so a finished object has at
 * least one main level. `GetEntry` copies a reference out of the index into an entry, and
 * `LoadAsset` takes the asset name from such an entry, loads the level and checks its contents.
 * `Pack` goes the other way and stores the levels first, then the index under the same
 * `IndexName`.
 */
#include "level/databases/LevelDatabaseBundle.h"

#include "engine/resources/AssetBundle.h"
#include "engine/resources/AssetBundleWriter.h"
#include "engine/storage/Folders.h"
#include "level/databases/ILevelMetaDataExtractor.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/QuarlowLevel.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelChecker.h"
#include "level/records/LevelObjectsData.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "runtime/json/JsonException.h"

#include <fmt/format.h>
#include <set>
#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

namespace {

constexpr const char* IndexName = LevelAssetDatabasesConstants::ADDRESSABLE_NAME;
constexpr int64_t LargestStoredAsset = 8 << 20; // bytes: twice what the largest level takes

// Owns a copy of its reference, so index, track and asset name can still be read after the bundle
// that made the entry has gone.
class LevelEntryFromBundle final : public ILevelAssetEntry {
public:
    LevelEntryFromBundle(int index, LevelAssetReference reference, const Ref<LevelAssetReferencesDatabase>& source)
        : source(source)
        , index(index)
        , reference(std::move(reference))
    {
    }

    int Index() const override { return index; }
    const std::string& TrackId() const override { return reference.trackId; }
    const std::string& LoadAssetPath() const override { return reference.assetId; }
    Ref<LevelMetaData> MetaData() const override { return reference.metaData; }

    // Weak, because it serves to recognize the index that the entry came from and must not keep
    // that index alive. `HasMade` compares it.
    const Engine::WeakRef<LevelAssetReferencesDatabase> source;

private:
    const int index;
    const LevelAssetReference reference;
};

template <class T> Ref<T> LoadLimited(Engine::AssetBundle& bundle, const std::string& name)
{
    // The size is asked before `Load`, so that an asset that is too large is never read in. The
    // limit itself still passes: 8 << 20 is 8,388,608 bytes, and 8,388,609 throws. An unknown size
    // counts as 0 and leaves the outcome to `Load`.
    if (const int64_t size = bundle.SizeOf(name).value_or(0); size > LargestStoredAsset)
        throw std::runtime_error(fmt::format("{}: {} bytes are too many", name, size));
    return bundle.Load<T>(name);
}

// Gives the reason why a level is unsound, or nothing when it passes. Data that can't be parsed
// counts as a fault like any other, so `Pack` and `LoadAsset` need not catch `DataError`
// themselves; other exceptions pass through.
std::optional<std::string> FaultOfLevel(BaseLevelAsset& level)
try {
    return Quarlow::LevelChecker::Check(level.GetLevelData().Get());
} catch (const JSON::DataError& error) {
    return error.what();
}

/// A download may be newer than the game. Nobody could win a level with a goal that the game lacks, and without some of
/// its food the hole may never grow large enough.
std::optional<std::string> UnknownElementOf(BaseLevelAsset& level)
{
    // `LoadAsset` comes here only after `FaultOfLevel` has found nothing, so the goals and objects
    // are read without checks of their own. The first unknown id ends the search, goals before
    // objects.
    const auto elements = ::Client::Quarlow::ElementsDatabaseLoader().Load("");
    for (const Quarlow::GoalData& goal : level.GetLevelData()->GetData<Quarlow::GoalsData>()->Goals.value()) {
        if (!elements->GetPrefab(goal.Id))
            return fmt::format("goals: no element is called \"{}\"", goal.Id);
    }
    const auto objects = level.GetLevelData()->GetData<Quarlow::LevelObjectsData>();
    for (const Quarlow::LevelObjectData& object : objects->LevelObjects.value()) {
        if (!elements->GetPrefab(object.Id))
            return fmt::format("objects: no element is called \"{}\"", object.Id);
    }
    return std::nullopt;
}

} // namespace

// Members are initialized in the order of their declaration in the header, so `bundle` has to stay
// declared before `levelReferences`, which is loaded from it.
LevelDatabaseBundle::LevelDatabaseBundle(
    const ILevelAssetDatabaseInfo& info, const ManualAssetBundles::IManualAssetBundle& given)
    : databaseId(info.DatabaseId())
    , bundle(given.EngineBundle())
    , listing(given.GetAssetBundleInfo())
    , levelReferences(LoadLimited<LevelAssetReferencesDatabase>(*bundle, IndexName))
{
    CheckIndex();
}

void LevelDatabaseBundle::CheckIndex() const
{
    // Has to come first: `NumAvailable` and `Index` both dereference `levelReferences`.
    if (!levelReferences)
        throw std::runtime_error("The bundle of levels has no index that can be read");
    // Counts main levels alone, so a bundle that has nothing but tracks is refused too. Callers
    // who clamp an index to `NumAvailable() - 1` thereby get 0 or more.
    if (NumAvailable() == 0)
        throw std::runtime_error("The bundle of levels has no level");
    // Tests for presence, not for soundness. The levels are not loaded here; their contents are
    // checked in `LoadAsset`, when one is wanted.
    const auto require = [this](const LevelAssetReference& level) {
        if (!bundle->Contains(level.assetId))
            throw std::runtime_error("The bundle of levels lacks \"" + level.assetId + "\"");
    };
    for (const LevelAssetReference& level : Index().levels.levels)
        require(level);
    for (const LevelAssetReferencesTrack& track : Index().levels.tracks) {
        for (const LevelAssetReference& level : track.indexedLevels)
            require(level);
    }
}

Ref<LevelDatabaseBundle> LevelDatabaseBundle::LoadEmbedded(const ILevelAssetDatabaseInfo& info)
{
    // A file that didn't open arrives as none and is turned into an exception by `OfEmbedded`.
    return OfEmbedded(info, Engine::AssetBundle::LoadFromFile(EmbeddedPath(info)));
}

Ref<LevelDatabaseBundle> LevelDatabaseBundle::OfEmbedded(
    const ILevelAssetDatabaseInfo& info, Ref<Engine::AssetBundle> file)
{
    if (!file) {
        throw std::runtime_error(fmt::format(
            "Cannot load embedded bundle '{}' at {}", info.GetEmbeddedBundleFileName(), EmbeddedPath(info)));
    }
    // The constructor takes its own `Ref`s to the file and the listing, so the temporary wrapper
    // may end with this statement. Nothing here sets a `Url` in the listing, and `IsDownloaded`
    // goes by that field.
    return MakeRef<LevelDatabaseBundle>(
        info, ManualAssetBundles::ManualAssetBundle(std::move(file), MakeRef<AssetBundles::AssetBundleInfo>()));
}

std::string LevelDatabaseBundle::EmbeddedPath(const ILevelAssetDatabaseInfo& info)
{
    return fmt::format("{}/{}/{}", Engine::Folders::Streaming(), LevelAssetDatabasesConstants::STREAMING_SUB_DIR,
        info.GetEmbeddedBundleFileName());
}

Engine::AssetBundleWriter LevelDatabaseBundle::Pack(
    const LevelAssetDatabaseWithSources& sources, int revision, const ILevelMetaDataExtractor& extractor)
{
    Engine::AssetBundleWriter writer;
    // Keyed by address, so a level that stands in several places is stored once but referenced
    // from all of them: one that is both a main level and at place 3 of a track gives one asset
    // and two references.
    std::set<const BaseLevelAsset*> packed;
    const auto pack = [&](BaseLevelAsset& level, const std::string& trackId) -> LevelAssetReference {
        if (packed.insert(&level).second)
            writer.AddAsset(level.Name(), level);
        // An unsound level is packed all the same, but without metadata, because the extractor is
        // not run on it.
        return {level.Name(), trackId, FaultOfLevel(level) ? nullptr : extractor.ExtractClientData(level)};
    };

    LevelAssetReferencesDatabase index;
    index.SetRevision(revision);
    index.SetMetaData(sources.bakedMetaData ? sources.bakedMetaData : extractor.CreateDatabaseMetaDataInstance());
    for (const Ref<BaseLevelAsset>& level : sources.mainLevels)
        index.levels.levels.push_back(pack(*level, ""));
    for (const LevelAssetDatabaseTrack& track : sources.tracks) {
        index.levels.tracks.push_back({track.id});
        // The place is stored beside the reference, so it does not depend on the position in
        // `indexedLevels`.
        for (const auto& [place, level] : track.levelsAtIndices)
            index.levels.tracks.back().indexedLevels.push_back({pack(*level, track.id), place});
    }
    // Added last, since the loops above have to fill it first.
    writer.AddAsset(IndexName, index);
    return writer;
}

// The entry keeps the index that the caller asked for, which lets `ReloadEntry` look up the same
// place in another bundle.
Ref<ILevelAssetEntry> LevelDatabaseBundle::GetEntry(int index, std::string_view trackId) const
{
    return MakeRef<LevelEntryFromBundle>(index, Index().levels.Get(index, trackId), levelReferences);
}

bool LevelDatabaseBundle::HasMade(const ILevelAssetEntry& entry) const
{
    // An entry of another class gives null here and so counts as foreign. An entry made from
    // another index object fails the comparison below, even if its name and index are the same.
    const auto* const fromBundle = dynamic_cast<const LevelEntryFromBundle*>(&entry);
    return fromBundle && fromBundle->source.Lock() == levelReferences;
}

Ref<BaseLevelAsset> LevelDatabaseBundle::LoadAsset(const ILevelAssetEntry& entry)
{
    const std::string& name = entry.LoadAssetPath();
    // A name that the bundle lacks gives none, whereas a level that is there but too large,
    // unreadable or unsound throws.
    if (!bundle->Contains(name))
        return nullptr;
    Ref<BaseLevelAsset> level = LoadLimited<Quarlow::QuarlowLevel>(*bundle, name);
    if (!level)
        throw std::runtime_error(name + ": the level can't be read");
    // Just a level that has passed the checks below gets into `lastLevel`, so meeting the same
    // object again means that they can be skipped. A different object is checked in full.
    if (level == lastLevel)
        return level;
    std::optional<std::string> fault = FaultOfLevel(*level);
    // The order matters: `UnknownElementOf` reads the level's data and needs a level without
    // faults. The element lookup is spared for a bundle that was not downloaded.
    if (!fault && IsDownloaded())
        fault = UnknownElementOf(*level);
    if (fault)
        throw std::runtime_error(name + ": " + *fault);
    return lastLevel = level;
}

void LevelDatabaseBundle::UnloadBundle()
{
    bundle->Unload();
    // Forgets the checked level as well, so that the next `LoadAsset` can't take the shortcut for
    // it.
    lastLevel = nullptr;
}

} // namespace KorvaneModules::LevelAssetFramework
