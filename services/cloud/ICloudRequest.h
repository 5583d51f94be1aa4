#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::KorvaneRequest {

/// Higher ones are sent first.
enum class RequestPriority : int32_t { Default = 0, Interactive = 100 };

} // namespace KorvaneModules::KorvaneRequest

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// What a request has to prove. The numbers order the parts of a synchronisation.
enum class AuthenticationMode : int32_t { None = 0, DeviceRegistration = 1, Device = 2, User = 3 };

/// What the web service answers with; negative ones are failures.
enum class ReturnCode : int32_t { NoError = 0, NoErrorAlreadyLatestVersion = 1 };

class ICloudResponse {
public:
    virtual ~ICloudResponse() = default;

    virtual int32_t GetReturnCode() const = 0;
    bool WasSuccessful() const { return GetReturnCode() >= 0; }
};

template <class T> class ICloudResponseGeneric : public ICloudResponse {
public:
    /// None when the answer holds none.
    virtual Ref<T> GetResult() const = 0;
};

/// One call to the web service, for one use.
template <class T> class ICloudRequest {
public:
    virtual ~ICloudRequest() = default;

    /// Ends when there is a final answer.
    virtual Fibers::Routine Execute() = 0;
    /// None before that.
    virtual Ref<T> GetResponse() const = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
