/*
 * Queues the results of a pass and hands them to their parts in the order they were added. Results
 * of one authentication mode can be removed before that.
 */
#include "services/sync/internal/SynchronizedDataRepository.h"

#include "services/sync/internal/LogCategory.h"

namespace KorvaneModules::CloudSynchronization {

void SynchronizedDataRepository::Add(Ref<ICloudSynchronizable> synchronizable, Engine::AnyRef data)
{
    storedData.push_back({std::move(synchronizable), std::move(data)});
}

void SynchronizedDataRepository::RemoveDataOfMode(AuthenticationMode mode)
{
    std::erase_if(
        storedData, [mode](const Data& data) { return data.synchronizable->GetAuthenticationMode() == mode; });
}

void SynchronizedDataRepository::Deliver()
{
    while (!storedData.empty()) {
        // Taken out of the queue before the call, so OnNewData may add or remove entries without
        // touching this one. Data added meanwhile is delivered by the same loop.
        const Data data = std::move(storedData.front());
        storedData.pop_front();
        ICloudSynchronizable& part = *data.synchronizable;
        KorvaneLogging::Log::Info(
            LogCategory::Instance(), [&] { return "Delivering data to: " + Engine::TypeName(typeid(part)); });
        part.OnNewData(data.rawData);
    }
}

} // namespace KorvaneModules::CloudSynchronization
