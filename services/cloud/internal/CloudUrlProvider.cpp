/*
 * Chooses between the build's address and one stored in the player preferences. The stored one is
 * loaded when a cache is constructed, and a provider has a cache of its own.
 */
#include "services/cloud/internal/CloudUrlProvider.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::KorvaneCloud::CloudUrlProviding {

using namespace KorvanePrefs;

void PersistableCloudUrl::Describe(TypeDescription<PersistableCloudUrl>& type)
{
    type.Json<&PersistableCloudUrl::CloudUrl>("cloudUrl");
}

PersistableCloudUrlCache::PersistableCloudUrlCache()
    : localStorageObject(MakeRef<LocalStorageJSONObject<PersistableCloudUrl>>(
          MakeRef<PlayerPrefsSignedString>("GameWebService", "ChangedCloudUrl")))
    , persistableCloudUrl(localStorageObject->Load())
{
}

void PersistableCloudUrlCache::SetCloudUrl(const std::string& cloudUrl)
{
    // The exchange stores the new address and yields the old one, so setting the same address
    // twice saves only once.
    if (std::exchange(persistableCloudUrl->CloudUrl, cloudUrl) != cloudUrl)
        localStorageObject->Save(*persistableCloudUrl);
}

CloudUrlProvider::CloudUrlProvider(std::string cloudUrl, bool isDevelopmentBuild)
    : cloudUrl(std::move(cloudUrl))
    , isDevelopmentBuild(isDevelopmentBuild)
{
}

std::string CloudUrlProvider::GetCloudUrl() const
{
    const std::string& stored = persistableCloudUrlCache.GetCloudUrl();
    // With an empty stored address, or in a build that is not for development, the build's own
    // address is returned.
    return isDevelopmentBuild && HasValidPersistedCloudUrl(stored) ? stored : cloudUrl;
}

} // namespace KorvaneModules::KorvaneCloud::CloudUrlProviding
