#include "runtime/configuration/internal/ConfigurationUpdateController.h"

#include "engine/core/Log.h"
#include "engine/text/Hashes.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::Configuration {

namespace {

/// The modules of `newConfiguration` in place of those of `currentConfiguration`, whole; nothing is ever removed.
JsonTable Merge(const JsonTable& newConfiguration, JsonTable currentConfiguration)
{
    for (const auto& [key, value] : newConfiguration)
        currentConfiguration.Set(key, value);
    return currentConfiguration;
}

/// Once for each change: it remembers what it has seen.
bool HasChangedSinceLastStart(const JsonTable& shippedConfiguration)
{
    KorvanePrefs::PlayerPrefsUnsignedString seen("Configuration", "ShippedDigest");
    const std::string digest = Engine::Hashes::Of(Engine::HashKind::Md5, toJson(shippedConfiguration));
    if (seen.Load() == digest)
        return false;
    seen.Save(digest);
    return true;
}

/// What the error of a module is about, without the words that all of them begin with.
std::string ReasonOf(const ConfigurationConflict& conflict)
{
    try {
        std::rethrow_exception(conflict.Exception);
    } catch (const std::nested_exception& wrapped) {
        try {
            wrapped.rethrow_nested();
        } catch (const std::exception& reason) {
            return reason.what();
        }
    }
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
    if (wasEdited || !persistentConfiguration.Exists())
        persistentConfiguration.Save(embeddedConfiguration.Get());
    PopulateRepository();
}

void ConfigurationUpdateController::Update(const JsonTable& rawConfiguration)
{
    const JsonTable& stored = persistentConfiguration.Get();
    // After a reset there is nothing to merge into; what the download leaves out would be blank.
    const JsonTable merged = Merge(rawConfiguration, stored.IsEmpty() ? embeddedConfiguration.Get() : stored);
    if (const std::string fault = ConfigurationData::FindFault(merged); !fault.empty()) {
        Engine::Log::Warning("A downloaded configuration can't be read and is dropped: {}", fault);
        return;
    }
    persistentConfiguration.Save(merged);
    PopulateRepository();
}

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
            conflict.ConfigurationModule.Name, ReasonOf(conflict));
    }
    if (!result.Conflicts.empty())
        events->SendConfigurationConflict({std::move(result.Conflicts)});
    repository->Set(data.Version(), std::move(result.ConfigurationTypeMap));
}

} // namespace KorvaneModules::Configuration
