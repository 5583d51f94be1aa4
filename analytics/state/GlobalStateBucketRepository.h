#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Stateful parameters that are sent together, in an event of their own. All other events only carry its id.
struct GlobalStateBucket {
    std::string Id;
    std::string GlobalStateEventDescription;
    std::vector<std::string> ParameterIds;
    std::string EncodedName;

    std::string GlobalStateEventName() const { return Id + "GlobalState"; }
    bool Contains(std::string_view parameterName) const;

    static void Describe(TypeDescription<GlobalStateBucket>& type);
};

/// The buckets of data/KorvaneAnalytics/BucketRepository.json.
class GlobalStateBucketRepository {
public:
    /// Throws when the resource is missing or blank.
    static Ref<GlobalStateBucketRepository> LoadFromDisk();

    /// In the order of the file.
    std::vector<Ref<GlobalStateBucket>> GetAllBuckets() const;

    // For tools, which write beside the programs.
    /// Throws when its name is taken.
    void AddBucket(GlobalStateBucket bucket);
    void WriteToDisk() const;
    /// The file's whole folder.
    static void Delete();

    static void Describe(TypeDescription<GlobalStateBucketRepository>& type);

private:
    OrderedMap<std::string, Ref<GlobalStateBucket>> map; // by the name of the event
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
