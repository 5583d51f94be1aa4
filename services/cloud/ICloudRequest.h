#pragma once

#include "services/cloud/ICloudResponse.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// One call to the web service, for one use. Whoever waits for it holds it.
template <class T> class ICloudRequest {
public:
    virtual ~ICloudRequest() = default;

    /// Ends when there is a final answer; ending it earlier ends the request.
    virtual Fibers::Routine Execute() = 0;
    /// None until `Execute` has ended.
    virtual Ref<T> GetResponse() const = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
