/*
 * Feeds translations from a downloaded bundle to the localization runtime. The handler registers
 * for the download and applies the bundle each time it is told that one has come, or when
 * `Initialize` is called. A verifier decides first whether the bundle can be used; one kind logs
 * an event for a file that was no bundle, the other throws. The reader gives the runtime access to
 * the texts only while the bundle is loaded.
 */
#include "assets/localization/AssetBundleHandler.h"

#include "analytics/events/ClientErrorEvent.h"
#include "assets/localization/LocalizationConstants.h"
#include "engine/core/CallStack.h"
#include "engine/resources/AssetBundle.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::Localization {

using ManualAssetBundles::IManualAssetBundle;

AssetBundleReader::AssetBundleReader(Ref<Engine::AssetBundle> assetBundle)
    : assetBundle(std::move(assetBundle))
{
}

bool AssetBundleReader::Contains(const std::string& assetName) const
{
    return assetBundle->Contains(assetName);
}

std::string AssetBundleReader::GetTextAssetContents(const std::string& assetName) const
{
    // A text that can't be loaded reads as empty; `Contains` tells a missing asset from an empty
    // one.
    return assetBundle->LoadText(assetName).value_or("");
}

AssetBundleVerifierWithClientErrorEvent::AssetBundleVerifierWithClientErrorEvent(
    Ref<Analytics::Interfaces::IAnalytics> analytics)
    : analytics(std::move(analytics))
{
}

bool AssetBundleVerifierWithClientErrorEvent::IsAssetBundleValid(const Ref<IManualAssetBundle>& bundle)
{
    // No bundle gives false without an event, and one with an engine bundle gives true. Only a
    // bundle without an engine bundle goes on to be reported.
    if (!bundle || bundle->EngineBundle())
        return static_cast<bool>(bundle);
    const auto info = bundle->GetAssetBundleInfo();
    analytics->LogEvent(MakeRef<ClientErrorEvent>("LocalizationMissingAssetBundle", Engine::CallStack::Capture().Text(),
        nullptr, info->Url, info->Filename, info->UpdatedAt, info->ExternalId));
    return false;
}

bool AssetBundleVerifierWithException::IsAssetBundleValid(const Ref<IManualAssetBundle>& bundle)
{
    if (!bundle || bundle->EngineBundle())
        return static_cast<bool>(bundle);
    const auto info = bundle->GetAssetBundleInfo();
    // Nothing here catches this, so it leaves `Apply` and reaches whoever called `Initialize` or
    // the download callback.
    throw std::runtime_error(
        fmt::format("The bundle contained no engine bundle.\nURL: {}\nFilename: {}\nUpdated At: {}\nExternal ID: {}",
            info->Url, info->Filename, info->UpdatedAt, info->ExternalId));
}

AssetBundleHandler::AssetBundleHandler(
    const Ref<ManualAssetBundles::IManualAssetBundlesHandler>& manualAssetBundlesHandler,
    Ref<ILocalizationRuntime> runtime, Ref<IAssetBundleVerifier> assetBundleVerifier)
    : bundles(manualAssetBundlesHandler)
    , runtime(std::move(runtime))
    , verifier(std::move(assetBundleVerifier))
{
    // The callback captures a copy of the handler, with its own references to the runtime and the
    // verifier, so it works after the original is gone. The members must be set before this point,
    // or the copy would lack them.
    manualAssetBundlesHandler->RegisterForAutomaticDownload(
        LocalizationConstants::ASSET_BUNDLE_ID, [*this](const std::string&) { Apply(); });
}

// Const because the callback's copy is const too.
void AssetBundleHandler::Apply() const
{
    // The reference is weak since the callback belongs to the bundles handler, and a strong one in
    // it would keep that handler alive through itself. It must still exist when this runs.
    const Ref<IManualAssetBundle> bundle = bundles.Lock()->GetAssetBundle(LocalizationConstants::ASSET_BUNDLE_ID);
    if (!verifier->IsAssetBundleValid(bundle))
        return;
    runtime->UpdateTranslations(AssetBundleReader(bundle->EngineBundle()));
    // Comes after the update, as the texts are read from the loaded bundle. The runtime mustn't
    // keep the reader, which is a temporary.
    bundle->EngineBundle()->Unload();
}

} // namespace KorvaneModules::Localization
