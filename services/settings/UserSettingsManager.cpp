/*
 * Keeps one living object per settings provider, and beside them two documents: cloudSettings, the
 * last state known from the cloud, and sentSettings, what was sent and not yet answered.
 * Initialize loads both documents before the local entries, which fall back on the cloud copy when
 * they can't be read. Changes live in the objects; SaveLocalSettings only marks them, and
 * WriteIfPending later writes them entry by entry. A merge compares the objects, the new document
 * and both kept documents, and only then lets Set replace what is kept.
 */
#include "services/settings/UserSettingsManager.h"

#include "engine/core/Log.h"
#include "engine/core/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "engine/types/Types.h"
#include "fibers/FiberPool.h"
#include "runtime/json/HashtableDifference.h"
#include "runtime/json/JsonSerializer.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/cloud/records/UserSettingsRecords.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/internal/StoredJson.h"
#include "services/settings/internal/UserSettingsManagerLifecycle.h"

#include <algorithm>

namespace Korvane {

using Engine::AnyRef;
using Engine::MakeRef;
using Engine::TypeId;
using KorvaneModules::JSON::DataError;
using namespace KorvaneModules::UserSettings;

namespace {

UserSettingsManager* instance = nullptr;

struct Document {
    JsonTable publicTable;
    JsonTable privateTable;
};

/// None when it has neither table.
std::optional<Document> ReadDocument(std::string_view userSettingsJson)
{
    // One table is enough; the other is then empty. The pointers below lead into this local
    // document, so the result has to copy the tables.
    const std::optional<JsonTable> document = hashtableFromJson(userSettingsJson);
    if (!document)
        return std::nullopt;
    const JsonTable* const publicTable = (*document)["publicSettings"].As<JsonTable>();
    const JsonTable* const privateTable = (*document)["privateSettings"].As<JsonTable>();
    if (!publicTable && !privateTable)
        return std::nullopt;
    return Document{publicTable ? *publicTable : JsonTable(), privateTable ? *privateTable : JsonTable()};
}

// A public provider named "Audio" is stored as "UserSettingsManagerLocalPublicUserSettings_Audio".
// Renaming a provider or moving it between public and private changes the key, and its stored
// entry is no longer found.
std::string EntryKey(const SettingsProviderAttribute& provider)
{
    const char* const table = provider.IsPublic ? UserSettingsManager::PREFS_LOCAL_PUBLIC_USER_SETTINGS
                                                : UserSettingsManager::PREFS_LOCAL_PRIVATE_USER_SETTINGS;
    return std::string(table) + "_" + provider.Name;
}

// The type has to be one that Engine::Types knows.
AnyRef MakeDefault(TypeId type)
{
    return Engine::Types::Find(type)->createShared();
}

/// With its defaults where there is no object in the document.
AnyRef ReadProvider(TypeId type, const JsonValue& value)
{
    // A DataError passes through here, unlike in TryReadProvider: Restore needs it to refuse a
    // document as a whole.
    const AnyRef object = value.As<JsonTable>() ? JsonSerializer::HashtableToObject(type, value) : AnyRef();
    return object ? object : MakeDefault(type);
}

/// None where there is no object in the document, or one that can't be read.
AnyRef TryReadProvider(TypeId type, const JsonValue& value)
{
    try {
        // The error ends here, so one unreadable entry doesn't stop the loading or merging of the
        // others.
        return value.As<JsonTable>() ? JsonSerializer::HashtableToObject(type, value) : AnyRef();
    } catch (const DataError& error) {
        Engine::Log::Warning("The settings of {} can't be read: {}", Engine::TypeName(type), error.what());
        return nullptr;
    }
}

// For callers that want an object in any case: an unreadable entry ends as defaults, just like a
// missing one.
AnyRef ReadProviderOrDefault(TypeId type, const JsonValue& value)
{
    const AnyRef object = TryReadProvider(type, value);
    return object ? object : MakeDefault(type);
}

/// The local value with all that others have changed in the cloud's: what is neither as this device has known it there,
/// nor as it has sent it. A missing value is null. What is gone there is gone here too, unless it has changed here.
JsonValue WithChangesOfOthers(
    const JsonValue& local, const JsonValue& cloud, const JsonValue& known, const JsonValue& sent)
{
    // The cloud's value is an earlier one of this device, so the local one is newer. With known
    // {a:1, b:1}, sent {a:2, b:1}, local {a:3, b:1} and cloud {a:2, b:5}, a is what was sent and
    // stays 3, while b was changed by others and becomes 5.
    if (HashtableDifference::AreSame(cloud, known) || HashtableDifference::AreSame(cloud, sent))
        return local;
    // Null tells the calling level to leave the key out.
    if (cloud.IsNull() && HashtableDifference::AreSame(local, known))
        return cloud;
    // A table gone from the cloud but changed here is compared as an empty one, so only its
    // changed keys survive: known {a:1, b:1} and local {a:2, b:1} give {a:2}.
    const JsonTable nothing;
    const JsonTable* const localTable = local.As<JsonTable>();
    const JsonTable* const cloudTable = cloud.IsNull() ? &nothing : cloud.As<JsonTable>();
    // Values that aren't both tables can't be merged by key. Where both sides changed one, the
    // cloud wins, unless it has no value.
    if (!localTable || !cloudTable)
        return cloud.IsNull() ? local : cloud;

    const auto at = [](const JsonValue& value, std::string_view key) {
        const JsonTable* const table = value.As<JsonTable>();
        return table ? (*table)[key] : JsonValue();
    };
    JsonTable merged;
    // Both tables are walked to find keys that only one side has. A key in both is worked out
    // twice from the same inputs, with the same result.
    for (const JsonTable* const table : {localTable, cloudTable}) {
        for (const auto& [key, _] : *table) {
            JsonValue value = WithChangesOfOthers(at(local, key), at(cloud, key), at(known, key), at(sent, key));
            if (!value.IsNull())
                merged.Set(key, std::move(value));
        }
    }
    return merged;
}

// The result refers into the document, which has to outlive its use.
const JsonValue& EntryOf(
    const UserSettingsManager::UserSettingsDTO& document, const SettingsProviderAttribute& provider)
{
    return (provider.IsPublic ? document.PublicSettings : document.PrivateSettings)[provider.Name];
}

} // namespace

// Reads nothing from the storage yet: the objects don't exist until Initialize, which leaves room
// for migrations in between.
UserSettingsManager::UserSettingsManager(int dataVersion,
    Ref<IUserSettingsCloudSynchronizer> userSettingsCloudSynchronizer,
    Ref<Validation::IUserSettingsDataValidation> dataValidation, Ref<IStorage> storage,
    const ISettingsProviderRepository& settingsProviderUtilities, UserSettingsInitializationData initializationData)
    : currentDataVersion(dataVersion)
    , availableSettingsProviders(settingsProviderUtilities.GetAll())
    , userSettingsCloudSynchronizer(std::move(userSettingsCloudSynchronizer))
    , initializationData(std::move(initializationData))
    , dataValidation(std::move(dataValidation))
    , storage(std::move(storage))
{
    instance = this;
}

UserSettingsManager& UserSettingsManager::Instance()
{
    if (!instance)
        Engine::ThrowNone(typeid(UserSettingsManager));
    return *instance;
}

void UserSettingsManager::Initialize()
{
    LoadCloudSettings();
    LoadLocalSettings();
    // The handler uses this store. Its subscription is the last member declared, so it is
    // destroyed before the event that the handler raises.
    if (userSettingsCloudSynchronizer)
        cloudWasSynced = userSettingsCloudSynchronizer->SettingsSynced().Subscribe([this] { settingsSynced.Raise(); });

    // The component works on a plain reference to this store, which is why the destructor destroys
    // its object.
    Engine::SceneObject& object = Engine::Scene::Create("UserSettingsManagerLifecycle");
    object.KeepAcrossScenes();
    object.AddComponent<UserSettingsManagerLifecycle>().Serve(*this);
    lifecycle = object;
}

UserSettingsManager::~UserSettingsManager()
{
    // A store made later may have taken the place; it must stay reachable when this one goes.
    if (instance == this)
        instance = nullptr;
    Engine::Scene::Destroy(lifecycle);
}

void UserSettingsManager::LoadCloudSettings()
{
    cloudSettings = LoadDocument(PREFS_CACHED_CLOUD_USER_SETTINGS);
    // Found here when an earlier run ended before the answer came, so IsAnswerMissing holds across
    // a restart.
    sentSettings = LoadDocument(PREFS_SENT_USER_SETTINGS);
}

Ref<const UserSettingsManager::UserSettingsDTO> UserSettingsManager::LoadDocument(const char* name) const
{
    const JsonValue stored = ReadStoredJson(*storage, name);
    if (!stored.As<JsonTable>())
        return nullptr;
    try {
        // Converted before it is handed out as const, so that its entries can be compared with
        // converted local ones.
        const auto document = JsonSerializer::HashtableToObject<UserSettingsDTO>(stored);
        if (initializationData.versionConverter)
            initializationData.versionConverter(document->PrivateSettings, document->PublicSettings);
        return document;
    } catch (const DataError& error) {
        // Treated like no copy at all: AnyLocalChanges then says false.
        Engine::Log::Warning("The copy of the cloud's settings can't be read: {}", error.what());
        return nullptr;
    }
}

void UserSettingsManager::StoreDocument(const char* name, const Ref<const UserSettingsDTO>& document) const
{
    storage->SetSecuredString(name, document ? JsonSerializer::Encode(*document) : "");
}

void UserSettingsManager::LoadLocalSettings()
{
    // An entry that is there but can't be read counts as stored, so its player isn't taken for a
    // new one.
    const bool isAnythingStored = std::any_of(availableSettingsProviders.begin(), availableSettingsProviders.end(),
        [this](const auto& provider) { return storage->Has(EntryKey(provider.second)); });
    // Entries are stored one by one, but the converter works on whole tables, so these are put
    // together first.
    JsonTable privateTable{{DATA_VERSION_KEY, currentDataVersion}};
    JsonTable publicTable{{DATA_VERSION_KEY, currentDataVersion}};
    for (const auto& [type, provider] : availableSettingsProviders)
        (provider.IsPublic ? publicTable : privateTable)
            .Set(provider.Name, ReadStoredJson(*storage, EntryKey(provider)));
    // Runs at each start with stored entries, also on those it converted earlier, so a converter
    // must leave finished tables as they are.
    if (isAnythingStored && initializationData.versionConverter)
        initializationData.versionConverter(privateTable, publicTable);

    bool isAnyRecovered = false;
    for (const auto& [type, provider] : availableSettingsProviders) {
        AnyRef object = TryReadProvider(type, (provider.IsPublic ? publicTable : privateTable)[provider.Name]);
        if (!object) {
            // Defaults would count as a change, and be sent over what the cloud still knows.
            object = ReadFromCloudCopy(type, provider);
            isAnyRecovered |= static_cast<bool>(object);
        }
        // From here on each provider has an object, which is why the other methods can use
        // settings.At without a check.
        settings.Set(type, object ? object : MakeDefault(type));
    }
    // Recovered entries are marked so that they reach the storage. The handler for new players
    // runs only if nothing was stored and nothing came from the cloud copy, and only now, since it
    // is given the store with all its objects.
    if (isAnyRecovered)
        SaveLocalSettings();
    else if (!isAnythingStored && initializationData.defaultSettingsHandler)
        initializationData.defaultSettingsHandler(*this);
}

AnyRef UserSettingsManager::ReadFromCloudCopy(TypeId type, const SettingsProviderAttribute& provider) const
{
    // Null stands for no copy, no entry in it, or an entry that can't be read.
    return cloudSettings ? TryReadProvider(type, EntryOf(*cloudSettings, provider)) : AnyRef();
}

void UserSettingsManager::MergeLocalWithData(Ref<const UserSettingsDTO> userSettingsDto)
{
    // The given document is const, so the converter works on a copy.
    UserSettingsDTO converted = *userSettingsDto;
    if (initializationData.versionConverter)
        initializationData.versionConverter(converted.PrivateSettings, converted.PublicSettings);

    Engine::OrderedSet<TypeId> merged;
    const auto isMerged = [&merged](TypeId type) { return merged.Contains(type); };
    // Repeats passes until one merges nothing. If the first provider depends on the second, pass
    // one skips the first and merges the second, pass two merges the first, and pass three ends
    // the loop. Providers that wait for each other in a circle, or for a type that is no provider,
    // keep their local state.
    for (bool hasMergedAny = true; std::exchange(hasMergedAny, false);) {
        for (const auto& [type, provider] : availableSettingsProviders) {
            if (isMerged(type) || !std::ranges::all_of(provider.MergeDependencies, isMerged))
                continue;
            Merge(type, provider, converted);
            // Counts as merged even if the document had nothing for it, or those that depend on it
            // would wait in vain.
            merged.Add(type);
            hasMergedAny = true;
        }
    }
    // Has to follow the merging: with the new document already in cloudSettings, each of its
    // values would look known, and the local ones would win everywhere.
    Set(std::move(userSettingsDto));
    SaveLocalSettings();
}

void UserSettingsManager::Merge(TypeId type, const SettingsProviderAttribute& provider, const UserSettingsDTO& document)
{
    Engine::Log::Plain("MergeNewCloudSettings: settingClassType= {}", Engine::TypeName(type));
    const AnyRef newest = TryReadProvider(type, NewestEntry(type, provider, document));
    // Nothing usable in the document, so the living object stays as it is.
    if (!newest)
        return;
    // The state both sides started from. It is null when the cloud copy lacks the provider, and
    // MergeFromAny has to cope with that.
    const AnyRef last = ReadFromCloudCopy(type, provider);
    try {
        // Changes the living object in place, so whoever holds it sees the merged values. The
        // class has to derive from IPersistableStateBase.
        settings.At(type).As<IPersistableStateBase>()->MergeFromAny(newest, last);
    } catch (...) {
        Engine::Log::Error("Merge from other invocation failed, probably wrong signature of MergeFromOther method : {}",
            Engine::TypeName(type));
        // Leaves MergeLocalWithData before Set, so both kept documents stay as they were, while
        // providers merged earlier keep their new values.
        throw;
    }
}

JsonValue UserSettingsManager::NewestEntry(
    TypeId type, const SettingsProviderAttribute& provider, const UserSettingsDTO& document) const
{
    const JsonValue known = cloudSettings ? EntryOf(*cloudSettings, provider) : JsonValue();
    // Nothing sent isn't null sent: that would excuse all that is gone from the document.
    const JsonValue sent = sentSettings ? EntryOf(*sentSettings, provider) : known;
    const JsonValue& entry = EntryOf(document, provider);
    // Without a known or sent table nothing tells whose change a value is, so the entry goes to
    // the merge untouched. One that is no table is returned too, and Merge then skips the
    // provider.
    if (!entry.As<JsonTable>() || (!known.As<JsonTable>() && !sent.As<JsonTable>()))
        return entry;
    return WithChangesOfOthers(JsonSerializer::ObjectToHashtable(settings.At(type)), entry, known, sent);
}

void UserSettingsManager::TryInjectTestSettingsIntoLocalStorage()
{
    const std::optional<std::string> text = Engine::Resources::LoadText("TestSettings");
    if (const std::optional<Document> document = text ? ReadDocument(*text) : std::nullopt) {
        // Goes under the bare table names, without a provider's suffix; LoadLocalSettings doesn't
        // look there.
        storage->SetSecuredString(PREFS_LOCAL_PRIVATE_USER_SETTINGS, toJson(document->privateTable));
        storage->SetSecuredString(PREFS_LOCAL_PUBLIC_USER_SETTINGS, toJson(document->publicTable));
    }
}

UserSettingsManager::LivingObjects UserSettingsManager::Read(
    const JsonTable& publicTable, const JsonTable& privateTable) const
{
    // Filled apart from the living settings, so a DataError halfway leaves those untouched.
    LivingObjects objects;
    for (const auto& [type, provider] : availableSettingsProviders)
        objects.Set(type, ReadProvider(type, (provider.IsPublic ? publicTable : privateTable)[provider.Name]));
    return objects;
}

void UserSettingsManager::Replace(const JsonTable& table, bool isPublic)
{
    // Entries missing from the table fall back to defaults, and providers of the other kind are
    // left alone. Objects handed out before are no longer the current ones. Nothing is marked for
    // saving; callers use Save for that.
    for (const auto& [type, provider] : availableSettingsProviders) {
        if (provider.IsPublic == isPublic)
            settings.Set(type, ReadProviderOrDefault(type, table[provider.Name]));
    }
}

// Made from the living objects at each call, so it includes changes that aren't saved yet.
JsonTable UserSettingsManager::FullTable(bool isPublic) const
{
    JsonTable table{{DATA_VERSION_KEY, currentDataVersion}};
    for (const auto& [type, provider] : availableSettingsProviders) {
        if (provider.IsPublic == isPublic)
            table.Set(provider.Name, JsonSerializer::ObjectToHashtable(settings.At(type)));
    }
    return table;
}

// Hands out the living objects themselves. The key is the name alone, so a public and a private
// provider must not share one.
IUserSettings::SettingsByKey UserSettingsManager::GetAllSettings()
{
    SettingsByKey all;
    for (const auto& [type, provider] : availableSettingsProviders)
        all.Set(provider.Name, settings.At(type));
    return all;
}

AnyRef UserSettingsManager::FindSettings(TypeId type)
{
    const AnyRef* const found = settings.Find(type);
    if (!found)
        Engine::Log::Error(
            "UserSettingsManager does not recognize class as settings provider : {}", Engine::SimpleTypeName(type));
    return found ? *found : AnyRef();
}

// Puts a new object in place, so references taken earlier keep the old values. It isn't marked for
// saving, and an unknown type is ignored.
void UserSettingsManager::ResetSettingsOf(TypeId type)
{
    if (settings.Contains(type))
        settings.Set(type, MakeDefault(type));
}

void UserSettingsManager::SyncUserSettings()
{
    // Runs on by itself in the pool, and its result is dropped.
    if (userSettingsCloudSynchronizer)
        FiberCtrl::Pool().Run(userSettingsCloudSynchronizer->Synchronize(MakeRef<Fibers::EnumeratorResult<bool>>()));
}

Fibers::Routine UserSettingsManager::SyncUserSettingsAndWaitForFinish()
{
    if (userSettingsCloudSynchronizer)
        co_yield userSettingsCloudSynchronizer->Synchronize(MakeRef<Fibers::EnumeratorResult<bool>>());
}

void UserSettingsManager::UserSettingsToHashTable(JsonTable& privateTable, JsonTable& publicTable)
{
    privateTable = GetPrivateSettings();
    publicTable = GetPublicSettings();
}

bool UserSettingsManager::Restore(std::string_view userSettingsJson)
{
    try {
        const std::optional<Document> document = ReadDocument(userSettingsJson);
        return document && Restore(document->publicTable, document->privateTable);
    } catch (const DataError& error) {
        Engine::Log::Warning("Settings can't be restored: {}", error.what());
        return false;
    }
}

bool UserSettingsManager::Restore(const JsonTable& publicTable, const JsonTable& privateTable)
{
    try {
        // Assigned only once all providers were read, so a refused document changes nothing.
        // Providers that a readable document lacks are reset to defaults.
        settings = Read(publicTable, privateTable);
    } catch (const DataError& error) {
        Engine::Log::Warning("Settings can't be restored: {}", error.what());
        return false;
    }
    // True therefore means taken over and marked, not yet written.
    SaveLocalSettings();
    return true;
}

AnyRef UserSettingsManager::FindInRawData(TypeId type, std::string_view userSettingsJson)
{
    // Text without either table counts as two empty ones, which gives defaults for a known type.
    // The living settings aren't touched.
    const Document document = ReadDocument(userSettingsJson).value_or(Document());
    return FindInRawData(type, document.publicTable, document.privateTable);
}

AnyRef UserSettingsManager::FindInRawData(TypeId type, const JsonTable& publicTable, const JsonTable& privateTable)
{
    const SettingsProviderAttribute* const provider = availableSettingsProviders.Find(type);
    if (!provider)
        return nullptr;
    return ReadProviderOrDefault(type, (provider->IsPublic ? publicTable : privateTable)[provider->Name]);
}

bool UserSettingsManager::AnyLocalChanges()
{
    // Without a cloud copy there is nothing to compare with, and the answer is false.
    const bool areModified = cloudSettings
        && (HashtableDifference::AnyDifference(cloudSettings->PublicSettings, GetPublicSettings())
            || HashtableDifference::AnyDifference(cloudSettings->PrivateSettings, GetPrivateSettings()));
    if (cloudSettings)
        Engine::Log::Plain("[USERSETTINGS] LocalSettingsModified = {}", areModified ? "True" : "False");
    return areModified;
}

// Needs a cloud copy: ask HasCachedData first.
void UserSettingsManager::GetChanges(JsonTable& valuesToSet, JsonTable& valuesToUnset)
{
    valuesToSet.Clear();
    valuesToUnset.Clear();
    // The cloud copy goes in as the old state and the local tables as the new one; swapped, the
    // result would describe the way back to the cloud's values.
    HashtableDifference::CollectDiffPaths(
        {{"privateSettings", cloudSettings->PrivateSettings}, {"publicSettings", cloudSettings->PublicSettings}},
        {{"privateSettings", GetPrivateSettings()}, {"publicSettings", GetPublicSettings()}}, "", valuesToSet,
        valuesToUnset);
}

void UserSettingsManager::Set(Ref<const UserSettingsDTO> userSettingsDto)
{
    cloudSettings = std::move(userSettingsDto);
    StoreDocument(PREFS_CACHED_CLOUD_USER_SETTINGS, cloudSettings);
    // A new document from the cloud settles what was sent, so the note must not outlive it.
    ForgetSending();
}

// Notes the state about to be sent, so that NewestEntry can recognise it in the cloud even if the
// answer is lost or the game ends first.
Ref<Engine::Awaitable> UserSettingsManager::NoteSending()
{
    const auto sent = MakeRef<UserSettingsDTO>();
    UserSettingsToHashTable(sent->PrivateSettings, sent->PublicSettings);
    sentSettings = sent;
    StoreDocument(PREFS_SENT_USER_SETTINGS, sentSettings);
    // The note includes unsaved changes. Writing the marked entries before the preferences are
    // saved keeps the two in step on the disk.
    WriteIfPending();
    return Engine::Preferences::SaveOnWorker();
}

void UserSettingsManager::ForgetSending()
{
    // Writes only if there was a note, which spares a plain Set the second write.
    if (std::exchange(sentSettings, nullptr))
        StoreDocument(PREFS_SENT_USER_SETTINGS, nullptr);
}

void UserSettingsManager::SetPrivateSettings(const JsonTable& table)
{
    Replace(table, false);
}

void UserSettingsManager::SetPublicSettings(const JsonTable& table)
{
    Replace(table, true);
}

void UserSettingsManager::SaveLocalSettingsForAllTypes()
{
    // Cleared before the event is raised, so a listener that marks new changes isn't overlooked.
    savePending = false;
    for (const auto& [type, provider] : availableSettingsProviders)
        WriteEntry(type, provider);
    // One save for all entries; listeners are told after it.
    storage->Save();
    settingsSaved.Raise();
}

void UserSettingsManager::SaveLocalSettingsOf(TypeId type)
{
    const SettingsProviderAttribute* const provider = availableSettingsProviders.Find(type);
    if (!provider)
        throw std::invalid_argument("No settings provider found for type " + Engine::SimpleTypeName(type));
    // savePending stays as it is, since other providers may still have marked changes.
    WriteEntry(type, *provider);
    storage->Save();
    settingsSaved.Raise();
}

void UserSettingsManager::WriteEntry(TypeId type, const SettingsProviderAttribute& provider)
{
    const JsonTable entry = JsonSerializer::ObjectToHashtable(settings.At(type));
    // Comes before the write, so if it throws, the stored entry remains.
    dataValidation->Validate(entry);
    storage->SetSecuredString(EntryKey(provider), toJson(entry));
}

bool UserSettingsManager::SaveImmediate()
{
    // Marked changes exist only in the objects until now, and the save below would miss them.
    WriteIfPending();
    return KorvanePlayerPrefs::SaveImmediate();
}

void UserSettingsManager::WriteIfPending()
{
    if (savePending)
        SaveLocalSettingsForAllTypes();
}

} // namespace Korvane
