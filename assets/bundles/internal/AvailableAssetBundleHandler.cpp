/*
 * Asks the web service for the list of bundles and stores what comes back. Synchronize sends the
 * stored list's version, drops answers that were overtaken, and leaves a new list in its result;
 * OnNewData later takes that list, saves it and tells the listeners. If the service has nothing
 * newer, the result stays empty and the confirmation is raised instead. The constructor must have
 * run first, since it clears a list stored by another version of the game.
 */
#include "assets/bundles/internal/AvailableAssetBundleHandler.h"

#include "engine/core/Log.h"
#include "engine/text/NumberText.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"
#include "runtime/device/SystemInfoHelper.h"

namespace KorvaneModules::ManualAssetBundles {

namespace {

using LogCategory = KorvaneLogging::NamedLogCategory<"ManualAssetBundles">;

} // namespace

AvailableAssetBundleHandler::AvailableAssetBundleHandler(Ref<IPersistableStateHandler> stored,
    Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
    Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler)
    : stored(std::move(stored))
    , requestFactory(std::move(requestFactory))
    , targetingParametersHandler(std::move(targetingParametersHandler))
{
    // A version that isn't a plain number counts as 0.
    const int32_t versionCode = Engine::NumberText::ParseInt32(SystemInfoHelper::BundleVersion()).value_or(0);
    // The whole state is replaced, so the list's version goes together with the list. If 41 is
    // stored and the game is now 42, only the 42 is kept. The member is reached through this
    // because the parameter of the same name has been moved from.
    if (PersistableState& state = this->stored->Get(); state.LastSeenBundleVersion != versionCode)
        state = {.LastSeenBundleVersion = versionCode};
    this->stored->Save();
}

Fibers::Routine AvailableAssetBundleHandler::Synchronize(Ref<Result> result)
{
    const auto parameters = MakeRef<KorvaneCloud::Api::AssetBundlesGetParameters>();
    parameters->TargetingParameters = targetingParametersHandler->GetTargetingParameters();
    parameters->Version = stored->Get().AvailableAssetBundlesVersion;
    const auto request =
        requestFactory->CreateAssetBundlesGetRequest(parameters, KorvaneRequest::RequestPriority::Default);
    // Numbers the questions from 1 on. If 1 and 2 are both under way and 2 is answered first,
    // lastAnsweredQuestion becomes 2, and the answer to 1 is dropped because 1 < 2.
    const int32_t question = ++lastQuestion;
    co_yield request->Execute();

    const auto response = request->GetResponse();
    // A level may lie between question and answer, and what was asked since then is newer.
    if (!response->WasSuccessful() || question < lastAnsweredQuestion)
        co_return;
    lastAnsweredQuestion = question;
    const Ref<List> answer = response->GetResult();
    // A pass holds its answer back until it ends; by then that must not undo a later one.
    if (const Ref<List> overtaken = std::exchange(lastAnswer, answer).Lock())
        overtaken->AssetBundles.reset();
    // When the stored list is the latest, result is left without a value, and only the event below
    // tells of the answer.
    if (response->GetReturnCode() != KorvaneCloud::RequestManagement::ReturnCode::NoErrorAlreadyLatestVersion) {
        result->value = answer;
        co_return;
    }
    KorvaneLogging::Log::Info(LogCategory(),
        [&] { return fmt::format("Available asset bundle list already up to date. Version: {}", answer->Version); });
    confirmed.Raise();
}

void AvailableAssetBundleHandler::OnNewData(const Ref<List>& data)
{
    PersistableState& state = stored->Get();
    KorvaneLogging::Log::Info(LogCategory(), [&] {
        return fmt::format("[AvailableAssetBundleHandler.OnNewData] PersistedAvailableAssetBundlesVersion={}, "
                           "latestVersion={}, latestAvailableAssetBundles.count={}",
            state.AvailableAssetBundlesVersion, data->Version, data->AssetBundles ? data->AssetBundles->Count() : 0);
    });
    // Also the case for an answer that Synchronize emptied because a later one came in. The stored
    // list and its version then stay as they are.
    if (!data->AssetBundles)
        return;

    // Built apart and swapped in as a whole, so bundles that are gone from the new list don't
    // linger.
    BundlesByName bundles;
    for (const auto& [name, listed] : *data->AssetBundles) {
        if (listed && !listed->URL.value_or("").empty())
            bundles.Set(name, MakeRef<AssetBundleInfo>(*listed));
        else
            Engine::Log::Warning("The list of bundles has no address for \"{}\"; it is left out", name);
    }
    state.AvailableAssetBundles = bundles;
    // The next question carries this version. It is stored even if entries were left out above.
    state.AvailableAssetBundlesVersion = data->Version;
    // Saved before the listeners are called, so the new list is kept even if one of them throws.
    stored->Save();
    updated.Raise(bundles);
}

} // namespace KorvaneModules::ManualAssetBundles
