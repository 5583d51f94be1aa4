/*
 * Splits the question of what happens to another user's document from the work of doing it:
 * callers wait for the interface's one routine, and the final class carries it out. The two caches
 * are held by reference and have to outlive the selector; the other collaborators are shared
 * through `Ref`.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "fibers/Fiber.h"
#include "runtime/tools/EngineApplication.h"
#include "services/accounts/IAccount.h"
#include "services/settings/IUserSettingsProvider.h"
#include "services/settings/UserSettingsCaches.h"
#include "services/settings/internal/UserStore.h"

namespace KorvaneModules::UserSettings {

/// The settings on the device are one user's and the document is another's. They are never merged: the player picks.
class IUserSettingsSelector {
public:
    virtual ~IUserSettingsSelector() = default;

    /// Asks, does as picked, and reports it.
    virtual Fibers::Routine HandleSwitchingUser(Ref<const KorvaneCloud::Api::UserSettingsDTO> userSettings,
        Ref<Fibers::EnumeratorResult<LoginPickResult>> result) = 0;
};

class UserSettingsSelector final : public IUserSettingsSelector {
public:
    // Counted from the moment the quit view routine has ended, not from the pick.
    static constexpr float SecondsBeforeQuit = 1.0f;

    UserSettingsSelector(ILocalDataCache& localData, Ref<AccountModule::IAccount> account, ICloudDataCache& cloudData,
        Ref<UserStore> userStore, Ref<IUserSettingsProvider> hooks, Ref<RuntimeTools::IEngineApplication> application,
        Ref<Analytics::Interfaces::IAnalytics> analytics);

    Fibers::Routine HandleSwitchingUser(Ref<const KorvaneCloud::Api::UserSettingsDTO> userSettings,
        Ref<Fibers::EnumeratorResult<LoginPickResult>> result) override;

private:
    // The same document goes into the cloud cache and the local settings, so neither is left with
    // the former user's data.
    void ReplaceLocalWith(const Ref<const KorvaneCloud::Api::UserSettingsDTO>& document);
    // Not waited for by `HandleSwitchingUser`, which only starts it.
    Fibers::Routine QuitSoon();

    ILocalDataCache& localData;
    const Ref<AccountModule::IAccount> account;
    ICloudDataCache& cloudData;
    const Ref<UserStore> userStore;
    const Ref<IUserSettingsProvider> hooks;
    const Ref<RuntimeTools::IEngineApplication> application;
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
    // A member, because the wait goes on after `HandleSwitchingUser` has returned.
    Fibers::Fiber quitting;
};

} // namespace KorvaneModules::UserSettings
