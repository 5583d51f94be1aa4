#include "level/databases/LevelAssetDatabaseWithSources.h"

#include "level/databases/CustomClientMetaData.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

namespace {

class LevelEntryFromSource final : public ILevelAssetEntry {
public:
    LevelEntryFromSource(int index, Ref<LevelMetaData> metaData)
        : index(index)
        , metaData(std::move(metaData))
    {
    }
    int Index() const override { return index; }
    const std::string& TrackId() const override { return nothing; }
    const std::string& LoadAssetPath() const override { return nothing; }
    Ref<LevelMetaData> MetaData() const override { return metaData; }

private:
    const int index;
    const Ref<LevelMetaData> metaData;
    const std::string nothing;
};

} // namespace

LevelAssetDatabaseWithSources::LevelAssetDatabaseWithSources(std::string id)
    : id(std::move(id))
{
    for (std::string& name : Quarlow::LevelFiles::Names())
        mainLevels.push_back({std::move(name), nullptr});
}

Ref<ILevelAssetProxy> LevelAssetDatabaseWithSources::Get(int index, std::string_view)
{
    return MakeRef<LevelAssetProxy>(shared_from_this(), GetRevision(), GetEntry(index));
}

Ref<ILevelAssetEntry> LevelAssetDatabaseWithSources::ReloadEntry(const ILevelAssetEntry& entry)
{
    return GetEntry(entry.Index());
}

Ref<ILevelAsset> LevelAssetDatabaseWithSources::Load(const ILevelAssetEntry& entry)
{
    return GetAsset(entry.Index());
}

Ref<ILevelAssetEntry> LevelAssetDatabaseWithSources::GetEntry(int index)
{
    return MakeRef<LevelEntryFromSource>(
        index, ::Client::LevelAssetDatabase::CustomMetaDataExtractor::ExtractClientData(*GetAsset(index)));
}

Ref<Quarlow::QuarlowLevel> LevelAssetDatabaseWithSources::GetAsset(int index)
{
    if (index < 0 || index >= NumAvailable())
        throw std::out_of_range(
            fmt::format("There is no level {} in the database \"{}\", which has {}", index, id, NumAvailable()));
    Source& source = mainLevels[static_cast<size_t>(index)];
    if (!source.asset)
        source.asset = Quarlow::LevelFiles::Load(source.name);
    return source.asset;
}

} // namespace KorvaneModules::LevelAssetFramework
