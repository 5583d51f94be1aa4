#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "services/cloud/AuthenticationMode.h"

#include <stdexcept>

namespace KorvaneModules::CloudSynchronization {

using KorvaneCloud::RequestManagement::AuthenticationMode;

enum class SynchronizationFrequency : int32_t {
    /// Only when a new session begins.
    NewSession = 0,
    /// Each time.
    Resume = 1,
};

/// Something that is kept in step with the web service. Whoever runs its routine holds it.
class ICloudSynchronizable {
public:
    virtual ~ICloudSynchronizable() = default;

    virtual AuthenticationMode GetAuthenticationMode() const = 0;
    virtual SynchronizationFrequency GetSynchronizationFrequency() const = 0;
    /// Does the talking and leaves what is new in `result`; none after a failure, or when there is nothing to apply.
    virtual Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>> result) = 0;
    /// What `Synchronize` left: at once in mode `None`, else when the whole pass is over.
    virtual void OnNewData(const Engine::AnyRef& data) = 0;
};

/// One whose result is a `T`.
template <class T> class CloudSynchronizable : public virtual ICloudSynchronizable {
public:
    using Result = Fibers::EnumeratorResult<Ref<T>>;

    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>> result) final
    {
        const auto typed = MakeRef<Result>();
        co_yield Synchronize(typed);
        result->value = typed->value;
    }
    void OnNewData(const Engine::AnyRef& data) final
    {
        if (!data.As<T>())
            throw std::logic_error("Data of another part: " + Engine::TypeName(data.Type()));
        OnNewData(data.As<T>());
    }
    SynchronizationFrequency GetSynchronizationFrequency() const override
    {
        return SynchronizationFrequency::NewSession;
    }

    virtual Fibers::Routine Synchronize(Ref<Result> result) = 0;
    virtual void OnNewData(const Ref<T>& data) = 0;
};

} // namespace KorvaneModules::CloudSynchronization
