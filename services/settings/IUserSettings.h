#pragma once

#include "engine/types/TypeInfo.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>
#include <string_view>

class JsonTable;

namespace Korvane {

using Engine::Event;
using Engine::Ref;

/// A part of the player's state that follows the player from device to device.
class IPersistableStateBase {
public:
    virtual ~IPersistableStateBase() = default;

    /// `MergeFromOther` for the settings store, which doesn't know the class. Both objects are of the class of this
    /// one; `last` may be none.
    virtual void MergeFromAny(const Engine::AnyRef& newest, const Engine::AnyRef& last) = 0;
};

/// T is the class itself, which carries a `SettingsProviderAttribute` and has a constructor without arguments.
// NOLINTNEXTLINE(bugprone-crtp-constructor-accessibility): it never casts itself to T
template <class T> class IPersistableState : public IPersistableStateBase {
public:
    /// Takes over what a cloud copy knows better. `newest` was just downloaded, and has this device's own later changes
    /// in it, so don't add up differences; `last` is what the cloud held before, or none.
    virtual void MergeFromOther(const T& newest, const Ref<T>& last) = 0;

    void MergeFromAny(const Engine::AnyRef& newest, const Engine::AnyRef& last) final
    {
        MergeFromOther(*newest.As<T>(), last.As<T>());
    }
    /// Tells the type registry of this base, so that no provider has to.
    template <class Provider> static void DescribeClass(Engine::TypeInfo& info)
    {
        const auto cast = [](void* object) -> void* {
            return static_cast<IPersistableStateBase*>(static_cast<Provider*>(object));
        };
        info.bases.push_back({typeid(IPersistableStateBase), cast, true});
    }
};

/// The player's settings: one living object for each provider class, read and changed in place, then marked for saving.
/// Objects may be replaced by newer ones at any time: ask again instead of keeping one. Changes of a replaced one are
/// lost. Main thread only.
///
/// Whole documents come as a public and a private table: for each provider its key and its JSON form.
class IUserSettings {
public:
    using SettingsByKey = Engine::OrderedMap<std::string, Engine::AnyRef>;

    virtual ~IUserSettings() = default;

    /// After a synchronisation with the cloud that went well.
    virtual Event<>& SettingsSynced() = 0;
    /// After each writing.
    virtual Event<>& SettingsSaved() = 0;

    virtual SettingsByKey GetAllSettings() = 0;
    /// None, and a line in the log, for a class that is no provider.
    template <class T> Ref<T> GetSettings() { return FindSettings(typeid(T)).template As<T>(); }
    /// At the end of the frame.
    virtual void SaveLocalSettings() = 0;
    /// Puts what was marked on the disk, in one write with all other preferences, and returns when that is safe. False
    /// when it could not be written.
    virtual bool SaveImmediate() = 0;
    /// Gives T its defaults again, without saving. Nothing for a class that is no provider.
    template <class T> void ResetSettings() { ResetSettingsOf(typeid(T)); }

    /// In the background.
    virtual void SyncUserSettings() = 0;
    virtual Fibers::Routine SyncUserSettingsAndWaitForFinish() = 0;

    virtual void UserSettingsToHashTable(JsonTable& privateTable, JsonTable& publicTable) = 0;
    /// Takes over a document with "publicSettings" and "privateSettings"; what it lacks gets its defaults. False, and
    /// nothing is changed, when there is neither or a provider can't be read.
    virtual bool Restore(std::string_view userSettingsJson) = 0;
    virtual bool Restore(const JsonTable& publicTable, const JsonTable& privateTable) = 0;
    /// What T would be after such a document was taken over. None for a class that is no provider.
    template <class T> Ref<T> GetSettingsFromRawData(std::string_view userSettingsJson)
    {
        return FindInRawData(typeid(T), userSettingsJson).template As<T>();
    }
    template <class T> Ref<T> GetSettingsFromRawData(const JsonTable& publicTable, const JsonTable& privateTable)
    {
        return FindInRawData(typeid(T), publicTable, privateTable).template As<T>();
    }

protected:
    virtual Engine::AnyRef FindSettings(Engine::TypeId type) = 0;
    virtual void ResetSettingsOf(Engine::TypeId type) = 0;
    virtual Engine::AnyRef FindInRawData(Engine::TypeId type, std::string_view userSettingsJson) = 0;
    virtual Engine::AnyRef FindInRawData(
        Engine::TypeId type, const JsonTable& publicTable, const JsonTable& privateTable) = 0;
};

} // namespace Korvane
