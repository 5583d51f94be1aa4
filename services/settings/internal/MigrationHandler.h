#pragma once

namespace Korvane {
class UserSettingsManager;
}

namespace KorvaneModules::UserSettings {

class ILocalDataCache;
class IStorage;
class IUserSettingsSaveAll;

/// Older versions stored each table as a whole.
class FullUserSettingsStorageMigration {
public:
    /// Gives each provider an entry of its own, once. The old entries stay.
    static void MigrateToDomainStorage(
        IUserSettingsSaveAll& saveAll, ILocalDataCache& localDataCache, IStorage& storage);
};

/// Brings what older versions stored into today's form, before the store reads it.
class MigrationHandler {
public:
    static void RunMigrations(Korvane::UserSettingsManager& store, IStorage& storage);
};

} // namespace KorvaneModules::UserSettings
