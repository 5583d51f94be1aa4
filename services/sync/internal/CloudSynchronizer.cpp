/*
 * Runs the registered parts one after another in a fiber, ordered by authentication mode and then
 * priority. A part's result is either handed back to it at once or put into the repository, where
 * it waits for Deliver. A pass that gets past the opening checks raises the started event, and
 * raises the completed event only after the last part.
 */
#include "services/sync/internal/CloudSynchronizer.h"

#include "fibers/Fiber.h"
#include "services/sync/internal/LogCategory.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::CloudSynchronization {

using Fibers::EnumeratorResult;
using Fibers::Routine;

namespace {

/// The format takes the name of the part's class.
void Tell(fmt::format_string<std::string> format, const ICloudSynchronizable& part)
{
    KorvaneLogging::Log::Info(
        LogCategory::Instance(), [&] { return fmt::format(format, Engine::SimpleTypeName(typeid(part))); });
}

} // namespace

std::vector<Ref<ICloudSynchronizable>> CloudCloudSynchronizableSorter::GetSortedSynchronizables(
    std::vector<RegistryKey> entries)
{
    // The mode outranks the priority, and the stable sort keeps the order of registration for
    // ties. Within one mode, priorities 5, 10, 5 come out as 10, the first 5, the second 5.
    std::ranges::stable_sort(entries, [](const RegistryKey& a, const RegistryKey& b) {
        const AuthenticationMode modeOfA = a.CloudSynchronizable->GetAuthenticationMode();
        const AuthenticationMode modeOfB = b.CloudSynchronizable->GetAuthenticationMode();
        return modeOfA != modeOfB ? modeOfA < modeOfB : a.Priority > b.Priority;
    });
    std::vector<Ref<ICloudSynchronizable>> parts;
    for (const RegistryKey& entry : entries)
        parts.push_back(entry.CloudSynchronizable);
    return parts;
}

CloudSynchronizer::CloudSynchronizer(Ref<SynchronizedDataRepository> repository,
    Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers,
    Ref<RuntimeTools::IEngineApplication> application)
    : repository(std::move(repository))
    , providers(std::move(providers))
    , application(std::move(application))
{
}

void CloudSynchronizer::RegisterCloudSynchronizable(Ref<ICloudSynchronizable> cloudSynchronizable, int32_t priority)
{
    registry.push_back({priority, std::move(cloudSynchronizable)});
}

Routine CloudSynchronizer::Synchronize(Ref<EnumeratorResult<bool>> enumeratorResult, bool isNewSession)
{
    // Set first, so that a pass that is refused or ended early reads as false.
    enumeratorResult->value = false;
    if (*isPassInProgress || application->GetInternetReachability() == Engine::Reachability::None)
        co_return;
    *isPassInProgress = true;
    // The callback holds the flag itself and not this, so it can still run when the synchronizer
    // is gone.
    co_yield Fibers::Fiber::OnExit([isInProgress = isPassInProgress] { *isInProgress = false; });

    started.Raise();
    // The sorter works on a copy of the registry, so a part registered during the pass waits for
    // the next one.
    for (const Ref<ICloudSynchronizable>& part : CloudCloudSynchronizableSorter::GetSortedSynchronizables(registry)) {
        if (isNewSession || part->GetSynchronizationFrequency() != SynchronizationFrequency::NewSession)
            co_yield SynchronizeEntry(part);
    }
    completed.Raise();
    // True means that the pass reached its end. Parts may still have been skipped or had no
    // result.
    enumeratorResult->value = true;
}

Routine CloudSynchronizer::SynchronizeEntry(Ref<ICloudSynchronizable> part)
{
    const AuthenticationMode mode = part->GetAuthenticationMode();
    if (mode == AuthenticationMode::User && !areUserPartsEnabled) {
        Tell("Skipping {} due to disabled user authenticated synchronizers", *part);
        co_return;
    }
    if (!providers->CanAuthenticate(mode)) { // Asked only now: an earlier part may just have registered the device.
        Tell("Skipping {} due to missing authentication", *part);
        co_return;
    }

    Tell("Synchronizing {}", *part);
    const auto result = MakeRef<EnumeratorResult<Engine::AnyRef>>();
    co_yield part->Synchronize(result);
    if (!result->value) {
        Tell("{} had no result.", *part);
        co_return;
    }
    Tell("{} had result.", *part);
    // Data of a part without authentication is applied before the next part starts, which may
    // depend on it.
    if (mode == AuthenticationMode::None)
        part->OnNewData(result->value);
    else
        repository->Add(part, result->value);
}

void CloudSynchronizer::ToggleSynchronizationForUserAuthenticatedSynchronisers(bool enabled)
{
    areUserPartsEnabled = enabled;
    // Results of user parts that already wait for delivery are dropped as well. Enabling again
    // does not bring them back.
    if (!enabled)
        repository->RemoveDataOfMode(AuthenticationMode::User);
}

} // namespace KorvaneModules::CloudSynchronization
