#include "analytics/state/internal/GlobalStateEventIdRepository.h"

#include "analytics/state/internal/Fingerprint.h"
#include "analytics/state/internal/SignedRecord.h"
#include "engine/text/Guid.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

auto StoredIds()
{
    return SignedRecord<GlobalStateEventIdRepository::Container>("KorvaneAnalytics", "GlobalStateEventIdRepository");
}

} // namespace

int64_t GlobalStateEventId::ToFarmHash() const
{
    return FingerprintOf(guid).value();
}

void GlobalStateEventIdRepository::Container::Describe(TypeDescription<Container>& type)
{
    type.Json<&Container::EventIds>("eventIds");
}

GlobalStateEventIdRepository::GlobalStateEventIdRepository()
{
    const Ref<Container> stored = StoredIds().Load();
    for (const auto& [bucketId, guid] : stored->EventIds) {
        if (FingerprintOf(guid))
            container.EventIds.Set(bucketId, guid);
    }
}

GlobalStateEventId GlobalStateEventIdRepository::Get(const GlobalStateBucket& bucket) const
{
    const std::string* const guid = container.EventIds.Find(bucket.Id);
    return guid ? GlobalStateEventId(*guid) : GlobalStateEventId();
}

void GlobalStateEventIdRepository::GenerateNew(const GlobalStateBucket& bucket)
{
    container.EventIds.Set(bucket.Id, Engine::Guid::New());
    SetIsDirty(true);
}

void GlobalStateEventIdRepository::Commit()
{
    StoredIds().Save(container);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
