#pragma once

#include "analytics/state/GlobalStateBucketRepository.h"
#include "analytics/state/internal/UnitOfWork.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Names one event of a bucket. Later events carry its hash, by which the collector finds their state.
class GlobalStateEventId {
public:
    explicit GlobalStateEventId(std::string guid = "00000000-0000-0000-0000-000000000000")
        : guid(std::move(guid))
    {
    }

    const std::string& GetId() const { return guid; }
    int64_t ToFarmHash() const;

private:
    std::string guid;
};

/// The id of each bucket's last event.
class GlobalStateEventIdRepository final : public IUnitOfWork {
public:
    struct Container {
        /// By the id of the bucket.
        OrderedMap<std::string, std::string> EventIds;

        static void Describe(TypeDescription<Container>& type);
    };

    /// Loads them, and drops what is no GUID.
    GlobalStateEventIdRepository();

    bool Has(const GlobalStateBucket& bucket) const { return container.EventIds.Contains(bucket.Id); }
    /// All zeros before its first event.
    GlobalStateEventId Get(const GlobalStateBucket& bucket) const;
    void GenerateNew(const GlobalStateBucket& bucket);

    void Commit() override;

private:
    Container container;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
