#pragma once

#include "foundation/EngineNames.h"
#include "runtime/preferences/LocalStorageObject.h"

namespace KorvaneModules::KorvaneCloud::CloudUrlProviding {

struct PersistableCloudUrl {
    std::string CloudUrl;

    static void Describe(TypeDescription<PersistableCloudUrl>& type);
};

/// An address that a developer has stored in place of the build's; it holds from the next start on.
class PersistableCloudUrlCache {
public:
    PersistableCloudUrlCache();

    /// Empty: none.
    const std::string& GetCloudUrl() const { return persistableCloudUrl->CloudUrl; }
    void SetCloudUrl(const std::string& cloudUrl);

private:
    const Ref<KorvanePrefs::ILocalStorageObject<PersistableCloudUrl>> localStorageObject;
    const Ref<PersistableCloudUrl> persistableCloudUrl;
};

class CloudUrlProvider {
public:
    /// In a build for players nothing that is stored may point the signed traffic elsewhere.
    explicit CloudUrlProvider(std::string cloudUrl, bool isDevelopmentBuild = QUARLOW_DEVELOPMENT);

    std::string GetCloudUrl() const;
    static bool HasValidPersistedCloudUrl(const std::string& storedCloudUrl) { return !storedCloudUrl.empty(); }

private:
    const PersistableCloudUrlCache persistableCloudUrlCache;
    const std::string cloudUrl;
    const bool isDevelopmentBuild;
};

} // namespace KorvaneModules::KorvaneCloud::CloudUrlProviding
