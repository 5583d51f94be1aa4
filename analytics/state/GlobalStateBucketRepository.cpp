#include "analytics/state/GlobalStateBucketRepository.h"

#include "analytics/events/Constants.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/types/TypeDescription.h"
#include "runtime/json/JsonSerializer.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

using Engine::Files;
using Engine::Paths;

namespace {

std::string BucketFilePath()
{
    return Paths::Combine(Engine::Folders::Application(), Constants::BUCKET_REPOSITORY_LOCATION_PROJECT_PATH);
}

} // namespace

bool GlobalStateBucket::Contains(std::string_view parameterName) const
{
    return std::ranges::find(ParameterIds, parameterName) != ParameterIds.end();
}

void GlobalStateBucket::Describe(TypeDescription<GlobalStateBucket>& type)
{
    type.Json<&GlobalStateBucket::Id>("id")
        .Json<&GlobalStateBucket::GlobalStateEventDescription>("globalStateEventDescription")
        .Json<&GlobalStateBucket::ParameterIds>("parameterIds")
        .Json<&GlobalStateBucket::EncodedName>("encodedName");
}

Ref<GlobalStateBucketRepository> GlobalStateBucketRepository::LoadFromDisk()
{
    const auto text = Engine::Resources::LoadText(Constants::BUCKET_REPOSITORY_LOCATION_RESOURCE_PATH);
    const auto repository = JsonSerializer::Decode<GlobalStateBucketRepository>(text.value_or(""));
    if (!repository)
        throw std::runtime_error("Failed to load bucket repository from disk");
    return repository;
}

std::vector<Ref<GlobalStateBucket>> GlobalStateBucketRepository::GetAllBuckets() const
{
    std::vector<Ref<GlobalStateBucket>> buckets;
    for (const auto& [eventName, bucket] : map)
        buckets.push_back(bucket);
    return buckets;
}

void GlobalStateBucketRepository::AddBucket(GlobalStateBucket bucket)
{
    const std::string eventName = bucket.GlobalStateEventName();
    if (!map.TryAdd(eventName, MakeRef<GlobalStateBucket>(std::move(bucket))))
        throw std::invalid_argument("There is already a bucket for " + eventName);
}

void GlobalStateBucketRepository::WriteToDisk() const
{
    Files::CreateFolder(Paths::Parent(BucketFilePath()), Files::Readers::AsUsual);
    Files::WriteText(BucketFilePath(), JsonSerializer::Encode(*this));
}

void GlobalStateBucketRepository::Delete()
{
    Files::DeleteFolder(Paths::Parent(BucketFilePath()));
}

void GlobalStateBucketRepository::Describe(TypeDescription<GlobalStateBucketRepository>& type)
{
    type.Json<&GlobalStateBucketRepository::map>("map");
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
