#pragma once

#include "services/sync/ICloudSynchronizer.h"

#include <deque>

namespace KorvaneModules::CloudSynchronization {

/// Holds results, in memory only, until they are delivered: a part must not change the game under a later one.
class SynchronizedDataRepository final : public ICloudSynchronizableDataDistributor {
public:
    void Add(Ref<ICloudSynchronizable> synchronizable, Engine::AnyRef data);
    void RemoveDataOfMode(AuthenticationMode mode);
    void Deliver() override;

private:
    struct Data {
        Ref<ICloudSynchronizable> synchronizable;
        Engine::AnyRef rawData;
    };

    std::deque<Data> storedData;
};

} // namespace KorvaneModules::CloudSynchronization
