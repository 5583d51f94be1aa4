#pragma once

#include "services/settings/IStorage.h"
#include "services/settings/IUserSettings.h"
#include "services/settings/IUserSettingsCloudSynchronizer.h"
#include "services/settings/SettingsProviderAttribute.h"
#include "services/settings/UserSettingsCaches.h"
#include "services/settings/UserSettingsValidation.h"

#include <functional>

namespace KorvaneModules::UserSettings {

class ISettingsProviderRepository;

/// What a game adds to the loading of its settings.
struct UserSettingsInitializationData {
    /// For a player of whom nothing is stored.
    std::function<void(Korvane::IUserSettings&)> defaultSettingsHandler;
    /// Changes tables that another version wrote, before anything is read from them.
    std::function<void(JsonTable& privateTable, JsonTable& publicTable)> versionConverter;
};

} // namespace KorvaneModules::UserSettings

namespace Korvane {

/// The settings store: each provider is a signed entry of the preferences. What was marked is written after all other
/// work of the frame, and on quit and pause before the preferences go to the disk.
class UserSettingsManager final : public IUserSettings,
                                  public KorvaneModules::UserSettings::IChangeDetector,
                                  public KorvaneModules::UserSettings::ICloudDataCache,
                                  public KorvaneModules::UserSettings::IDataMerger,
                                  public KorvaneModules::UserSettings::ILocalDataCache,
                                  public KorvaneModules::UserSettings::IUserSettingsSaveAll {
public:
    using UserSettingsDTO = KorvaneModules::KorvaneCloud::Api::UserSettingsDTO;

    static constexpr const char* PREFS_CACHED_CLOUD_USER_SETTINGS = "UserSettingsManagerCachedCloudUserSettings";
    static constexpr const char* PREFS_SENT_USER_SETTINGS = "UserSettingsManagerSentUserSettings";
    /// Providers add "_" and their key.
    static constexpr const char* PREFS_LOCAL_PUBLIC_USER_SETTINGS = "UserSettingsManagerLocalPublicUserSettings";
    static constexpr const char* PREFS_LOCAL_PRIVATE_USER_SETTINGS = "UserSettingsManagerLocalPrivateUserSettings";
    static constexpr const char* DATA_VERSION_KEY = "_settingsVersion";

    /// Without a synchroniser nothing is ever synchronised.
    UserSettingsManager(int dataVersion,
        Ref<KorvaneModules::UserSettings::IUserSettingsCloudSynchronizer> userSettingsCloudSynchronizer,
        Ref<KorvaneModules::UserSettings::Validation::IUserSettingsDataValidation> dataValidation,
        Ref<KorvaneModules::UserSettings::IStorage> storage,
        const KorvaneModules::UserSettings::ISettingsProviderRepository& settingsProviderUtilities,
        KorvaneModules::UserSettings::UserSettingsInitializationData initializationData);
    ~UserSettingsManager() override;

    /// Loads what is stored. Once, after the migrations and before anybody asks for settings.
    void Initialize();

    /// The one that was made last. Throws when it is gone.
    static UserSettingsManager& Instance();
    template <class T> static Ref<T> Get() { return Instance().GetSettings<T>(); }
    /// Stores the text "TestSettings" of the content, where there is one, as older versions stored their tables: the
    /// migration takes it from there.
    void TryInjectTestSettingsIntoLocalStorage();

    Event<>& SettingsSynced() override { return settingsSynced; }
    Event<>& SettingsSaved() override { return settingsSaved; }
    SettingsByKey GetAllSettings() override;
    void SaveLocalSettings() override { savePending = true; }
    bool SaveImmediate() override;
    void SyncUserSettings() override;
    Fibers::Routine SyncUserSettingsAndWaitForFinish() override;
    void UserSettingsToHashTable(JsonTable& privateTable, JsonTable& publicTable) override;
    bool Restore(std::string_view userSettingsJson) override;
    bool Restore(const JsonTable& publicTable, const JsonTable& privateTable) override;

    bool AnyLocalChanges() override;
    bool LocalSettingsModified() { return AnyLocalChanges(); }
    void GetChanges(JsonTable& valuesToSet, JsonTable& valuesToUnset) override;

    bool HasCachedData() const override { return static_cast<bool>(cloudSettings); }
    Ref<const UserSettingsDTO> Get() const override { return cloudSettings; }
    void Set(Ref<const UserSettingsDTO> userSettingsDto) override;
    Ref<Engine::Awaitable> NoteSending() override;
    void ForgetSending() override;
    bool IsAnswerMissing() const override { return static_cast<bool>(sentSettings); }
    Ref<const UserSettingsDTO> CloudSettings() const { return Get(); }
    void SetCloudSettings(Ref<const UserSettingsDTO> userSettingsDto) { Set(std::move(userSettingsDto)); }

    void MergeLocalWithData(Ref<const UserSettingsDTO> userSettingsDto) override;

    JsonTable GetPrivateSettings() const override { return FullTable(false); }
    JsonTable GetPublicSettings() const override { return FullTable(true); }
    void SetPrivateSettings(const JsonTable& table) override;
    void SetPublicSettings(const JsonTable& table) override;
    void Save() override { SaveLocalSettings(); }

    void SaveLocalSettingsForAllTypes() override;

    /// Only T, now. Throws for a class that is no provider.
    template <class T> void SaveLocalSettings() { SaveLocalSettingsOf(typeid(T)); }
    /// Writes what was marked.
    void WriteIfPending();

protected:
    Engine::AnyRef FindSettings(Engine::TypeId type) override;
    void ResetSettingsOf(Engine::TypeId type) override;
    Engine::AnyRef FindInRawData(Engine::TypeId type, std::string_view userSettingsJson) override;
    Engine::AnyRef FindInRawData(
        Engine::TypeId type, const JsonTable& publicTable, const JsonTable& privateTable) override;

private:
    using LivingObjects = Engine::OrderedMap<Engine::TypeId, Engine::AnyRef>;

    void SaveLocalSettingsOf(Engine::TypeId type);
    void WriteEntry(Engine::TypeId type, const SettingsProviderAttribute& provider);
    void LoadCloudSettings();
    /// None when nothing is stored under that name, or nothing that can be read.
    Ref<const UserSettingsDTO> LoadDocument(const char* name) const;
    void StoreDocument(const char* name, const Ref<const UserSettingsDTO>& document) const;
    void LoadLocalSettings();
    /// The provider as the cloud was last known to hold it, or none.
    Engine::AnyRef ReadFromCloudCopy(Engine::TypeId type, const SettingsProviderAttribute& provider) const;
    void Merge(Engine::TypeId type, const SettingsProviderAttribute& provider, const UserSettingsDTO& document);
    /// The provider in the document, with the newer local state wherever that holds an earlier one of this device.
    JsonValue NewestEntry(
        Engine::TypeId type, const SettingsProviderAttribute& provider, const UserSettingsDTO& document) const;
    /// An object for each provider.
    LivingObjects Read(const JsonTable& publicTable, const JsonTable& privateTable) const;
    void Replace(const JsonTable& table, bool isPublic);
    JsonTable FullTable(bool isPublic) const;

    const int currentDataVersion;
    const SettingsProviders availableSettingsProviders;
    const Ref<KorvaneModules::UserSettings::IUserSettingsCloudSynchronizer> userSettingsCloudSynchronizer;
    const KorvaneModules::UserSettings::UserSettingsInitializationData initializationData;
    const Ref<KorvaneModules::UserSettings::Validation::IUserSettingsDataValidation> dataValidation;
    const Ref<KorvaneModules::UserSettings::IStorage> storage;

    LivingObjects settings;
    Ref<const UserSettingsDTO> cloudSettings;
    Ref<const UserSettingsDTO> sentSettings; // while their answer is missing
    bool savePending = false;
    Event<> settingsSynced;
    Event<> settingsSaved;
    Engine::Handle<Engine::SceneObject> lifecycle;
    Engine::Subscription cloudWasSynced;
};

} // namespace Korvane
