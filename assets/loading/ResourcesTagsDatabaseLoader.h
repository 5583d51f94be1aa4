#pragma once

#include "assets/loading/TagsDatabase.h"
#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"

namespace KorvaneModules::AssetTags {

/// Each of them throws when what is asked for isn't there.
class ITagsDatabaseLoader {
public:
    virtual ~ITagsDatabaseLoader() = default;

    virtual std::vector<Ref<ITagsDatabase>> LoadAllDatabases() = 0;
    virtual Ref<ITagsDatabase> LoadDatabase(const std::string& databaseId) = 0;
    /// Reads only the file `assetName`. The loader has to outlive the routine.
    virtual Fibers::Routine LoadDatabaseAsync(
        std::string databaseId, std::string assetName, Ref<Fibers::EnumeratorResult<Ref<ITagsDatabase>>> result) = 0;
};

/// Finds databases in one folder of the content. Of two with one id the first counts.
class ResourcesTagsDatabaseLoader final : public ITagsDatabaseLoader {
public:
    explicit ResourcesTagsDatabaseLoader(std::string resourcesFolderPath);

    std::vector<Ref<ITagsDatabase>> LoadAllDatabases() override;
    Ref<ITagsDatabase> LoadDatabase(const std::string& databaseId) override;
    Fibers::Routine LoadDatabaseAsync(std::string databaseId, std::string assetName,
        Ref<Fibers::EnumeratorResult<Ref<ITagsDatabase>>> result) override;

private:
    void LoadFolder();

    const std::string resourcesFolderPath;
    OrderedMap<std::string, Ref<ITagsDatabase>> databaseCache;
    bool triedToLoadAllDatabases = false;
};

} // namespace KorvaneModules::AssetTags
