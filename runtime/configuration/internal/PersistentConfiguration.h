#pragma once

#include "runtime/device/ISystemInfo.h"
#include "runtime/preferences/LocalStorageObject.h"

#include <optional>

namespace KorvaneModules::Configuration {

/// The version code of the app that stored the document.
struct LastStoredBundleVersion {
    int32_t BundleVersion = 0;

    static void Describe(Engine::TypeDescription<LastStoredBundleVersion>& type);
};

/// The document that the device keeps between runs.
class PersistentConfiguration {
public:
    explicit PersistentConfiguration(Engine::Ref<SystemInfoHelperModule::ISystemInfo> systemInfo);

    /// Empty when nothing readable is stored.
    const JsonTable& Get();
    void Save(const JsonTable& rawConfiguration);
    /// Whether there is a readable document that this version of the app stored. One that can't be read is logged.
    bool Exists();
    void Reset();

private:
    int32_t VersionCode() const;

    const Engine::Ref<KorvanePrefs::ILocalStorageString> storedRawConfiguration;
    const Engine::Ref<KorvanePrefs::ILocalStorageObject<LastStoredBundleVersion>> storedBundleVersion;
    const Engine::Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    std::optional<JsonTable> cachedRawConfiguration;
};

} // namespace KorvaneModules::Configuration
