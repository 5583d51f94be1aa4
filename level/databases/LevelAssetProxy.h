#pragma once

#include "level/databases/ILevelAsset.h"

#include <string>

namespace KorvaneModules::LevelAssetFramework {

class ILevelAssetDatabase;

/// What a database tells of a level without loading it.
class LevelMetaData {
public:
    virtual ~LevelMetaData() = default;
    static void Describe(TypeDescription<LevelMetaData>& type);
};

/// What a database tells of itself.
class LevelAssetDatabaseMetaData {
public:
    virtual ~LevelAssetDatabaseMetaData() = default;
    static void Describe(TypeDescription<LevelAssetDatabaseMetaData>& type);
};

/// The same object as a `T`, or none for none. Throws when the object is no `T`.
template <class T, class Given> Ref<T> CastOrThrow(const Ref<Given>& given)
{
    const Ref<T> typed = Engine::Cast<T>(given);
    if (given && !typed)
        throw std::bad_cast();
    return typed;
}

/// Where one level of a database is found.
class ILevelAssetEntry {
public:
    virtual ~ILevelAssetEntry() = default;

    virtual int Index() const = 0;
    virtual const std::string& TrackId() const = 0;
    /// Its name inside the bundle; empty where levels are loaded by index.
    virtual const std::string& LoadAssetPath() const = 0;
    virtual Ref<LevelMetaData> MetaData() const = 0;
};

/// Implemented by each level database.
class ILevelAssetLoader {
public:
    virtual ~ILevelAssetLoader() = default;

    /// The database's content has changed since this entry was made.
    virtual bool RequiresEntryReload(const ILevelAssetEntry& entry) const = 0;
    virtual Ref<ILevelAssetEntry> ReloadEntry(const Ref<ILevelAssetEntry>& entry) = 0;
    /// None when there is no such level.
    virtual Ref<ILevelAsset> Load(const ILevelAssetEntry& entry) = 0;
};

/// One level of a database, loaded when somebody asks for it.
class ILevelAssetProxy {
public:
    virtual ~ILevelAssetProxy() = default;

    virtual int Index() const = 0;
    virtual const std::string& TrackId() const = 0;
    virtual int Revision() const = 0;
    virtual bool IsLoaded() const = 0;
    virtual void UnloadAsset() = 0;
    /// None when the level can't be loaded. Throws when it is of another class than T.
    template <class T> Ref<T> LoadAsset() { return CastOrThrow<T>(LoadAnyAsset()); }
    /// None when the database tells nothing about the level, or something of another class.
    template <class T> Ref<T> GetCustomMetaData() const { return Engine::Cast<T>(MetaData()); }

protected:
    virtual Ref<ILevelAsset> LoadAnyAsset() = 0;
    virtual Ref<LevelMetaData> MetaData() const = 0;
};

class LevelAssetProxy final : public ILevelAssetProxy {
public:
    LevelAssetProxy(Ref<ILevelAssetLoader> loader, Ref<ILevelAssetDatabase> database, Ref<ILevelAssetEntry> entry);

    int Index() const override { return entry->Index(); }
    const std::string& TrackId() const override { return entry->TrackId(); }
    int Revision() const override;
    bool IsLoaded() const override { return static_cast<bool>(asset); }
    void UnloadAsset() override { asset = nullptr; }

protected:
    Ref<ILevelAsset> LoadAnyAsset() override;
    Ref<LevelMetaData> MetaData() const override { return entry->MetaData(); }

private:
    Ref<ILevelAssetLoader> loader;
    Ref<ILevelAssetDatabase> database;
    Ref<ILevelAssetEntry> entry;
    Ref<ILevelAsset> asset;
};

} // namespace KorvaneModules::LevelAssetFramework
