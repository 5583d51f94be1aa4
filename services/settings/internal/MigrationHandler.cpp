#include "services/settings/internal/MigrationHandler.h"

#include "services/settings/UserSettingsManager.h"
#include "services/settings/internal/StoredJson.h"

namespace KorvaneModules::UserSettings {

using Korvane::UserSettingsManager;

namespace {

JsonTable ReadTable(IStorage& storage, std::string_view key)
{
    const JsonValue stored = ReadStoredJson(storage, key);
    return stored.As<JsonTable>() ? *stored.As<JsonTable>() : JsonTable();
}

} // namespace

void FullUserSettingsStorageMigration::MigrateToDomainStorage(
    IUserSettingsSaveAll& saveAll, ILocalDataCache& localDataCache, IStorage& storage)
{
    constexpr const char* isDone = "FullUserSettingsStorageMigrationDone";
    if (storage.GetBool(isDone))
        return;
    if (storage.Has(UserSettingsManager::PREFS_LOCAL_PRIVATE_USER_SETTINGS)) {
        localDataCache.SetPrivateSettings(ReadTable(storage, UserSettingsManager::PREFS_LOCAL_PRIVATE_USER_SETTINGS));
        localDataCache.SetPublicSettings(ReadTable(storage, UserSettingsManager::PREFS_LOCAL_PUBLIC_USER_SETTINGS));
        saveAll.SaveLocalSettingsForAllTypes();
    }
    storage.SetBool(isDone, true);
    storage.Save();
}

void MigrationHandler::RunMigrations(UserSettingsManager& store, IStorage& storage)
{
    FullUserSettingsStorageMigration::MigrateToDomainStorage(store, store, storage);
}

} // namespace KorvaneModules::UserSettings
