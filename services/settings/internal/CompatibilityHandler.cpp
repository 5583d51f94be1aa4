#include "services/settings/internal/CompatibilityHandler.h"

#include "engine/types/TypeDescription.h"
#include "runtime/device/VersionName.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/settings/internal/RequestRunners.h"

namespace KorvaneModules::UserSettings {

using DeviceUtils::VersionName;

void CompatabilityData::Describe(TypeDescription<CompatabilityData>& type)
{
    type.Json<&CompatabilityData::MinCompatibleVersion>("minCompatibleVersion");
}

CompatibilityHandler::CompatibilityHandler(Ref<IUserSettingsProvider> hooks,
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle)
    : hooks(std::move(hooks))
    , systemInfo(std::move(systemInfo))
    , storage(MakeRef<KorvanePrefs::LocalStorageJSONObject<CompatabilityData>>(
          MakeRef<KorvanePrefs::PlayerPrefsSignedString>("UserSettings", "CompatibilityStore")))
    , data(storage->Load())
    , bootCompleted(lifeCycle.BootCompleted().Subscribe([this] { CheckIfStillIncompatible(); }))
{
}

void CompatibilityHandler::UpdateState(const Result& response)
{
    if (response.ReturnCode != KorvaneCloud::RequestManagement::ReturnCode::Incompatible || IsBlocked())
        return;
    // Not from the typed result: the rest of the answer may be too new for this version to read.
    const JsonTable body = hashtableFromJson(response.ResponseBody).value_or(JsonTable());
    const std::string* const version = body["minCompatibleVersion"].As<std::string>();
    Store(version ? std::optional(*version) : std::nullopt);
    hooks->ShowIncompatibilityInfo(data->MinCompatibleVersion);
    statusUpdated.Raise(GetCompatibilityStatus());
}

void CompatibilityHandler::CheckIfStillIncompatible()
{
    if (!IsBlocked())
        return;
    if (VersionName(systemInfo->GetVersionName()).IsGreaterThanOrEquals(VersionName(*data->MinCompatibleVersion)))
        Clear();
    else
        hooks->ShowIncompatibilityInfo(data->MinCompatibleVersion);
}

void CompatibilityHandler::Store(std::optional<std::string> minCompatibleVersion)
{
    data->MinCompatibleVersion = std::move(minCompatibleVersion);
    storage->Save(*data);
}

void CompatibilityHandler::Clear()
{
    Store(std::nullopt);
    statusUpdated.Raise(GetCompatibilityStatus());
}

} // namespace KorvaneModules::UserSettings
