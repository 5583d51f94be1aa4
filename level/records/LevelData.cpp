/*
 * Files feature records in a level under the type id of their class and finds them again by it.
 * SetData takes the id from the instance, while Find and Remove take it from the class asked for,
 * so both sides meet at the same key. A class without an id throws instead of being filed under an
 * empty key.
 */
#include "level/records/LevelData.h"

#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"

#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

namespace {

std::string IdOf(Engine::TypeId type)
{
    const std::string_view id = LevelSerialization::Get(type);
    if (id.empty())
        throw std::logic_error(Engine::TypeName(type) + " needs the JsonTypeAttribute attribute");
    return std::string(id);
}

} // namespace

void LevelFeatureData::Describe(TypeDescription<LevelFeatureData>&)
{
}

std::string_view LevelSerialization::Get(Engine::TypeId type)
{
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    return info && info->jsonTypeId ? std::string_view(*info->jsonTypeId) : std::string_view();
}

std::string_view LevelSerialization::GetFromInstance(const LevelFeatureData& instance)
{
    // The base has a virtual destructor, so typeid yields the class of the actual object and not
    // LevelFeatureData.
    return Get(typeid(instance));
}

// The record must not be null, since it is dereferenced to learn its class.
void LevelData::SetData(Ref<LevelFeatureData> newFeatureData)
{
    const LevelFeatureData& record = *newFeatureData;
    const std::string_view id = LevelSerialization::GetFromInstance(record);
    if (id.empty())
        throw std::logic_error("No valid jsonTypeId for " + Engine::TypeName(typeid(record)));
    LevelSubDatas.Set(std::string(id), std::move(newFeatureData));
}

Ref<LevelFeatureData> LevelData::Find(Engine::TypeId type) const
{
    const Ref<LevelFeatureData>* const found = LevelSubDatas.Find(IdOf(type));
    // A missing record gives null, which GetData and HasData pass on.
    return found ? *found : nullptr;
}

void LevelData::Remove(Engine::TypeId type)
{
    LevelSubDatas.Remove(IdOf(type));
}

void LevelData::Describe(TypeDescription<LevelData>& type)
{
    type.Json<&LevelData::LevelSubDatas>("sd").Json<&LevelData::Seed>("s");
}

} // namespace KorvaneModules::LevelAssetFramework
