#pragma once

#include "fibers/EnumeratorResult.h"
#include "services/cloud/ICloudRequest.h"

namespace KorvaneModules::CloudSynchronization {

enum class SynchronizationFrequency : int32_t {
    /// Only when a new session begins.
    NewSession = 0,
    /// Each time.
    Resume = 1,
};

/// Something that is kept in step with the web service.
class ICloudSynchronizable {
public:
    virtual ~ICloudSynchronizable() = default;

    virtual KorvaneCloud::RequestManagement::AuthenticationMode GetAuthenticationMode() const = 0;
    virtual SynchronizationFrequency GetSynchronizationFrequency() const = 0;
    /// Does the talking and leaves what is new in `result`; none when there is nothing to apply.
    virtual Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>> result) = 0;
    /// What `Synchronize` left, when the whole synchronisation is over.
    virtual void OnNewData(const Engine::AnyRef& data) = 0;
};

class ICloudSynchronizer {
public:
    virtual ~ICloudSynchronizer() = default;
    /// Those with a lower authentication mode go first, then those with a higher priority.
    virtual void RegisterCloudSynchronizable(Ref<ICloudSynchronizable> cloudSynchronizable, int32_t priority) = 0;

    static void Describe(TypeDescription<ICloudSynchronizer>&) { }
};

} // namespace KorvaneModules::CloudSynchronization
