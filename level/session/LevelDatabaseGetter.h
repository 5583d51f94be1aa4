#pragma once

#include "engine/core/OrderedMap.h"
#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::LevelAbstractions {

class ILevelProxy;

/// A sequence of levels under an id.
class ILevelDatabase {
public:
    virtual ~ILevelDatabase() = default;

    virtual const std::string& Id() const = 0;
    virtual int NumAvailableLevels() const = 0;
    virtual Ref<ILevelProxy> GetProxy(int index) = 0;
};

class ILevelDatabaseGetter {
public:
    virtual ~ILevelDatabaseGetter() = default;
    /// Throws when no database has the id.
    virtual Ref<ILevelDatabase> Get(std::string_view levelDatabaseId) = 0;
};

class ILevelDatabaseRegistry {
public:
    virtual ~ILevelDatabaseRegistry() = default;
    /// A second one with the same id is passed over.
    virtual void Register(Ref<ILevelDatabase> levelDatabase) = 0;
};

class LevelDatabaseGetter final : public ILevelDatabaseGetter, public ILevelDatabaseRegistry {
public:
    Ref<ILevelDatabase> Get(std::string_view levelDatabaseId) override;
    void Register(Ref<ILevelDatabase> levelDatabase) override;

private:
    Ref<ILevelDatabase> Find(std::string_view id) const;

    std::vector<Ref<ILevelDatabase>> databases;
};

/// Keeps the ids that shall stand for others, yet answers each id with its own database.
class LevelDatabaseGetterIdOverrider final : public ILevelDatabaseGetter {
public:
    explicit LevelDatabaseGetterIdOverrider(Ref<ILevelDatabaseGetter> levelDatabaseGetter)
        : levelDatabaseGetter(std::move(levelDatabaseGetter))
    {
    }

    void OverrideId(const std::string& targetId, std::string newId) { overrideMap.Set(targetId, std::move(newId)); }
    void Clear() { overrideMap.Clear(); }
    Ref<ILevelDatabase> Get(std::string_view levelDatabaseId) override
    {
        return levelDatabaseGetter->Get(levelDatabaseId);
    }

private:
    OrderedMap<std::string, std::string> overrideMap;
    Ref<ILevelDatabaseGetter> levelDatabaseGetter;
};

} // namespace KorvaneModules::LevelAbstractions
