/*
 * Has the device registered before a request that needs an install id, then passes the request to
 * the inner runner.
 */
#include "services/cloud/internal/CloudRequestRunnerInterceptor.h"

#include "services/cloud/EndpointWildcardMatcher.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement::RequestInterception {

DeviceRegistrationRequestGate::DeviceRegistrationRequestGate(Ref<InstallIdentification::IInstallId> installId)
    : installId(std::move(installId))
{
}

bool DeviceRegistrationRequestGate::CanBeProcessed(const std::string& endpoint) const
{
    // The registration's own endpoint passes without an id; otherwise a registration sent through
    // this runner would ask for another one first.
    return EndpointWildcardMatcher::IsMatch(endpoint, "/devices/*/create-or-update") || installId->IsSet();
}

CloudRequestRunnerInterceptor::CloudRequestRunnerInterceptor(
    Ref<ICloudRequestRunner> cloudRequestRunner, DeviceRegistrationRequestGate requestGate)
    : cloudRequestRunner(std::move(cloudRequestRunner))
    , requestGate(std::move(requestGate))
{
}

Fibers::Routine CloudRequestRunnerInterceptor::ExecuteRequest(CloudCall call, Ref<Result> result)
{
    // Null before a registrator is injected or after it is gone, and the request then goes
    // straight on. The strong reference keeps it alive during the wait.
    const Ref<IClientDeviceRegistrator> registrator = deviceRegistrator.Lock();
    if (registrator && !requestGate.CanBeProcessed(call.endpoint))
        co_yield registrator->Register();
    co_yield cloudRequestRunner->ExecuteRequest(std::move(call), std::move(result));
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement::RequestInterception
