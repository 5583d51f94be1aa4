/*
 * Decides which document is stored and rebuilds the repository from it. `Initialize` puts the
 * shipped document in place when the stored one doesn't serve, and `Update` merges a download into
 * the stored one. Both end in `PopulateRepository`, which uses the shipped document as the
 * fallback for modules that can't be read.
 */
#include "runtime/configuration/internal/ConfigurationUpdateController.h"

#include "engine/core/Log.h"
#include "engine/text/Hashes.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::Configuration {

namespace {

/// Once for each change: it remembers what it has seen.
bool HasChangedSinceLastStart(const JsonTable& shippedConfiguration)
{
    KorvanePrefs::PlayerPrefsUnsignedString seen("Configuration", "ShippedDigest");
    const std::string digest = Engine::Hashes::Of(Engine::HashKind::Md5, toJson(shippedConfiguration));
    if (seen.Load() == digest)
        return false;
    // Saved at once, so the same edit counts as a change on one start only.
    seen.Save(digest);
    return true;
}

} // namespace

ConfigurationUpdateController::ConfigurationUpdateController(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
    std::vector<ConfigurationModule> modules, Ref<ConfigurationRepository> repository, Ref<ConfigurationEvents> events)
    : persistentConfiguration(std::move(systemInfo))
    , factory(std::move(modules))
    , repository(std::move(repository))
    , events(std::move(events))
{
}

void ConfigurationUpdateController::Initialize()
{
    // Packages have version codes of their own. That of development builds stays while somebody edits the document.
    const bool wasEdited = QUARLOW_DEVELOPMENT && HasChangedSinceLastStart(embeddedConfiguration.Get());
    // Saving replaces the whole stored document, along with whatever earlier downloads merged into
    // it.
    if (wasEdited || !persistentConfiguration.Exists())
        persistentConfiguration.Save(embeddedConfiguration.Get());
    PopulateRepository();
}

void ConfigurationUpdateController::Update(const JsonTable& rawConfiguration)
{
    const JsonTable& stored = persistentConfiguration.Get();
    // After a reset there is nothing to merge into; what the download leaves out would be blank.
    const JsonTable merged =
        ConfigurationData::Merge(rawConfiguration, stored.IsEmpty() ? embeddedConfiguration.Get() : stored);
    // Checked before saving, so a bad download leaves both the stored document and the repository
    // as they were.
    if (const std::string fault = ConfigurationData::FindFault(merged); !fault.empty()) {
        Engine::Log::Warning("A downloaded configuration can't be read and is dropped: {}", fault);
        return;
    }
    persistentConfiguration.Save(merged);
    PopulateRepository();
}

// Drops only the stored document; the repository keeps its instances until it is next populated.
void ConfigurationUpdateController::ResetRepository()
{
    persistentConfiguration.Reset();
}

void ConfigurationUpdateController::PopulateRepository()
{
    const ConfigurationData data(persistentConfiguration.Get());
    ConfigurationMapResult result = factory.GenerateInstances(data, ConfigurationData(embeddedConfiguration.Get()));
    for (const ConfigurationConflict& conflict : result.Conflicts) {
        Engine::Log::Warning("The configuration of \"{}\" can't be read and the shipped one holds: {}",
            conflict.ConfigurationModule.Name, conflict.Reason());
    }
    for (const std::string& slip : result.Slips)
        Engine::Log::Warning("The configuration has a slip. {}", slip);
    // Sent before `Set`, so a listener that looks into the repository here still finds the
    // previous instances. The conflicts are moved away, so they must be logged first.
    if (!result.Conflicts.empty())
        events->SendConfigurationConflict({std::move(result.Conflicts)});
    repository->Set(data.Version(), std::move(result.ConfigurationTypeMap));
}

} // namespace KorvaneModules::Configuration
