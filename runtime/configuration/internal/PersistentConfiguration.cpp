/*
 * Stores the configuration document in the player preferences beside the version code of the app
 * that saved it. `Get` parses the text once and caches it, `Save` writes both entries and the
 * cache, and `Exists` accepts the document only for the same version code.
 */
#include "runtime/configuration/internal/PersistentConfiguration.h"

#include "engine/core/Log.h"
#include "engine/text/NumberText.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/internal/ConfigurationData.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

#include <stdexcept>

namespace KorvaneModules::Configuration {

using namespace KorvanePrefs;
using Engine::MakeRef;

namespace {

Engine::Ref<ILocalStorageString> Entry(const char* key)
{
    return MakeRef<PlayerPrefsSignedString>("Configuration", key);
}

} // namespace

void LastStoredBundleVersion::Describe(Engine::TypeDescription<LastStoredBundleVersion>& type)
{
    type.Json<&LastStoredBundleVersion::BundleVersion>("BundleVersion");
}

PersistentConfiguration::PersistentConfiguration(Engine::Ref<SystemInfoHelperModule::ISystemInfo> systemInfo)
    : storedRawConfiguration(Entry("PersistentConfiguration"))
    , storedBundleVersion(MakeRef<LocalStorageJSONObject<LastStoredBundleVersion>>(Entry("LastStoredBundleVersion")))
    , systemInfo(std::move(systemInfo))
{
}

// The reference points into the cache: `Save` changes the table behind it and `Reset` ends its
// life.
const JsonTable& PersistentConfiguration::Get()
{
    if (!cachedRawConfiguration) {
        try {
            cachedRawConfiguration = hashtableFromJson(storedRawConfiguration->Load()).value_or(JsonTable());
        } catch (const JSON::DataError&) {
            cachedRawConfiguration.emplace(); // `Exists` reports it, like any other damage.
        }
    }
    return *cachedRawConfiguration;
}

void PersistentConfiguration::Save(const JsonTable& rawConfiguration)
{
    storedRawConfiguration->Save(toJson(rawConfiguration));
    cachedRawConfiguration = rawConfiguration;
    // Written last, so a first save that stops earlier leaves no version code and `Exists` says
    // no.
    storedBundleVersion->Save({VersionCode()});
}

bool PersistentConfiguration::Exists()
{
    // A document saved under code 41 doesn't count once the app has code 42, even if it is
    // readable.
    if (!storedBundleVersion->Exists() || storedBundleVersion->Load()->BundleVersion != VersionCode())
        return false;
    // An empty table stands for a missing or unreadable document.
    if (!Get().IsEmpty() && ConfigurationData::FindFault(Get()).empty())
        return true;
    Engine::Log::Warning("The stored configuration can't be read; the shipped one takes its place");
    return false;
}

void PersistentConfiguration::Reset()
{
    if (storedRawConfiguration->Exists())
        Engine::Log::Warning("The stored configuration is dropped; the shipped one takes its place");
    storedRawConfiguration->Delete();
    storedBundleVersion->Delete();
    // Without this, `Get` would go on returning the deleted document.
    cachedRawConfiguration.reset();
}

int32_t PersistentConfiguration::VersionCode() const
{
    const std::string text = systemInfo->GetVersionCode();
    if (const std::optional<int32_t> code = Engine::NumberText::ParseInt32(text))
        return *code;
    throw std::runtime_error("The app's version code is no whole number: \"" + text + "\"");
}

} // namespace KorvaneModules::Configuration
