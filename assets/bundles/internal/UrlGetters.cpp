/*
 * Turns bundle file names into addresses, for shipped files, for paths in the streaming folder and
 * for the cloud host. AssetIdentifierUrlGetter sits on top: it looks up the identifier's database
 * entry, asks whether that file is local, and passes the file name to the fitting getter.
 */
#include "assets/bundles/internal/UrlGetters.h"

#include "engine/net/BundleRequest.h"
#include "engine/net/Network.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

namespace KorvaneModules::AutomaticAssetBundles {

std::string RunTime::LocalUrlGetter::GetUrl(const std::string& filename) const
{
    return Engine::BundleRequest::AddressOfShipped(filename);
}

std::string RunTime::StreamingAssetsUrlGetter::GetUrl(const std::string& filename) const
{
    return Engine::Paths::Combine(Engine::Folders::Streaming(), filename);
}

Runtime::CloudUrlGetter::CloudUrlGetter(AutomaticAssetBundlesParameters parameters)
    : parameters(std::move(parameters))
{
}

std::string Runtime::CloudUrlGetter::GetUrl(const std::string& filename) const
{
    // With the game name "demo" and the file "a.bundle", "/demo/a.bundle" is added to the host's
    // located "/files" address.
    return Engine::Network::Locate(parameters.Host, "/files") + "/" + parameters.GameName + "/" + filename;
}

AssetIdentifierUrlGetter::AssetIdentifierUrlGetter(Ref<RunTime::IAssetBundleUrlDatabase> database,
    Ref<IUrlGetter> cloudUrlGetter, Ref<IUrlGetter> localUrlGetter, Ref<ILocalBundles> localBundles)
    : database(std::move(database))
    , cloudUrlGetter(std::move(cloudUrlGetter))
    , localUrlGetter(std::move(localUrlGetter))
    , localBundles(std::move(localBundles))
{
}

std::string AssetIdentifierUrlGetter::GetUrl(const IAssetIdentifier& identifier) const
{
    const RunTime::AssetBundleDatabaseEntry entry = database->GetEntry(identifier);
    // Both getters receive the same bare file name; only the place differs.
    return (localBundles->IsBundleLocal(entry) ? localUrlGetter : cloudUrlGetter)->GetUrl(entry.Filename);
}

} // namespace KorvaneModules::AutomaticAssetBundles
