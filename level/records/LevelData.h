#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>

namespace KorvaneModules::LevelAssetFramework {

/// Base of the records that make up a level. Each class is stored under its own type id.
class LevelFeatureData {
public:
    virtual ~LevelFeatureData() = default;

    static void Describe(TypeDescription<LevelFeatureData>& type);
};

/// The type ids of feature records.
class LevelSerialization {
public:
    /// The id that the class itself names; empty when it has none. Inherited ones don't count.
    static std::string_view Get(Engine::TypeId type);
    static std::string_view GetFromInstance(const LevelFeatureData& instance);
};

/// A decoded level: its feature records and a seed. Shared by all who read it, who leave it as it is.
class LevelData {
public:
    OrderedMap<std::string, Ref<LevelFeatureData>> LevelSubDatas;
    int Seed = -1; // travels with the level; nothing reads it

    /// None when the level has no such record. Throws for a class without a type id.
    template <class T> Ref<T> GetData() const { return Engine::Cast<T>(Find(typeid(T))); }
    template <class T> bool HasData() const { return static_cast<bool>(Find(typeid(T))); }
    /// In place of an earlier record of its class.
    void SetData(Ref<LevelFeatureData> newFeatureData);
    template <class T> void RemoveData() { Remove(typeid(T)); }

    static void Describe(TypeDescription<LevelData>& type);

private:
    Ref<LevelFeatureData> Find(Engine::TypeId type) const;
    void Remove(Engine::TypeId type);
};

} // namespace KorvaneModules::LevelAssetFramework
