/*
 * Settles the case where the device holds one user's settings and a document of another user has
 * arrived. The hook asks the player and puts the pick into the caller's `result`, which the switch
 * then reads. To continue replaces the local settings and ends the application a little later; to
 * cancel logs the account out and leaves the local settings as they are.
 */
#include "services/settings/internal/UserSettingsSelector.h"

#include "fibers/FiberHelper.h"
#include "services/cloud/records/UserSettingsRecords.h"
#include "services/settings/UserSwitchEvents.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::UserSettings {

using AccountModule::IAccount;
using Fibers::Routine;
using KorvaneCloud::Api::UserSettingsDTO;

UserSettingsSelector::UserSettingsSelector(ILocalDataCache& localData, Ref<IAccount> account,
    ICloudDataCache& cloudData, Ref<UserStore> userStore, Ref<IUserSettingsProvider> hooks,
    Ref<RuntimeTools::IEngineApplication> application, Ref<Analytics::Interfaces::IAnalytics> analytics)
    : localData(localData)
    , account(std::move(account))
    , cloudData(cloudData)
    , userStore(std::move(userStore))
    , hooks(std::move(hooks))
    , application(std::move(application))
    , analytics(std::move(analytics))
{
}

Routine UserSettingsSelector::HandleSwitchingUser(
    Ref<const UserSettingsDTO> userSettings, Ref<Fibers::EnumeratorResult<LoginPickResult>> result)
{
    co_yield hooks->ChooseUserSettingsForUserSwitch(
        localData.GetPrivateSettings(), userSettings->PrivateSettings, result);
    switch (result->value) {
    // The settings are replaced and saved before the quit view is shown. The quit runs in a fiber
    // of its own, so this routine can still log the event and return to its caller.
    case LoginPickResult::Continue:
        ReplaceLocalWith(userSettings);
        co_yield hooks->ShowApplicationQuitView();
        quitting.Start(QuitSoon());
        analytics->LogEvent(MakeRef<LoginSwitchUserEvent>(userSettings->UserId));
        co_return;
    case LoginPickResult::Cancel:
        co_yield account->DoLogout(MakeRef<IAccount::Succeeded>(), {.SilentLogout = true, .LogoutEverywhere = false});
        analytics->LogEvent(MakeRef<LoginCancelSwitchUserEvent>(userSettings->UserId));
        co_return;
    }
    // Both picks return above, so only a value outside of them gets here.
    throw std::out_of_range(fmt::format("No LoginPickResult: {}", static_cast<int32_t>(result->value)));
}

void UserSettingsSelector::ReplaceLocalWith(const Ref<const UserSettingsDTO>& document)
{
    cloudData.Set(document);
    // Without a login argument the store also drops the login it remembered for the former user.
    userStore->SetAttachedUserId(document->UserId);
    localData.SetPrivateSettings(document->PrivateSettings);
    localData.SetPublicSettings(document->PublicSettings);
    // One save, after both parts are set.
    localData.Save();
}

Routine UserSettingsSelector::QuitSoon()
{
    co_yield FiberHelper::WaitForRealtime(SecondsBeforeQuit);
    application->Quit();
}

} // namespace KorvaneModules::UserSettings
