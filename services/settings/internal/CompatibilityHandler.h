#pragma once

#include "runtime/device/ISystemInfo.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "runtime/preferences/LocalStorageObject.h"
#include "services/settings/IUserSettingsProvider.h"
#include "services/settings/IUserSettingsStatus.h"

namespace KorvaneModules::UserSettings {

struct Result;

struct CompatabilityData {
    /// None: this version will do.
    std::optional<std::string> MinCompatibleVersion;

    static void Describe(TypeDescription<CompatabilityData>& type);
};

/// Hears what may end the synchronisation of the settings, or let it go on.
class ICompatibility {
public:
    virtual ~ICompatibility() = default;

    virtual void UpdateState(const Result& response) = 0;
    /// The next player's settings may be fine.
    virtual void OnLogout() = 0;
};

class ISynchronizationBlocker {
public:
    virtual ~ISynchronizationBlocker() = default;

    virtual bool IsBlocked() const = 0;
};

/// Remembers, also across starts, that the web service has found this version too old for the player's settings.
class CompatibilityHandler final : public ICompatibility, public ISynchronizationBlocker, public IUserSettingsStatus {
public:
    CompatibilityHandler(Ref<IUserSettingsProvider> hooks, Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle);

    void UpdateState(const Result& response) override;
    void OnLogout() override { Clear(); }
    bool IsBlocked() const override { return data->MinCompatibleVersion.has_value(); }

    Event<const CompatibilityStatus&>& CompatibilityStatusUpdated() override { return statusUpdated; }
    CompatibilityStatus GetCompatibilityStatus() const override { return {!IsBlocked(), data->MinCompatibleVersion}; }

private:
    void CheckIfStillIncompatible();
    void Store(std::optional<std::string> minCompatibleVersion);
    void Clear();

    const Ref<IUserSettingsProvider> hooks;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<KorvanePrefs::ILocalStorageObject<CompatabilityData>> storage;
    const Ref<CompatabilityData> data;
    Event<const CompatibilityStatus&> statusUpdated;
    Subscription bootCompleted;
};

} // namespace KorvaneModules::UserSettings
