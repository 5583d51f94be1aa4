#include "foundation/collections/CollectionExtensions.h"

#include "engine/types/TypeInfo.h"
#include "engine/types/Types.h"
#include "foundation/random/EngineRandom.h"

KorvaneModules::Random::IRandom& CollectionExtensions::DefaultRandom()
{
    static KorvaneModules::Random::EngineRandom random;
    return random;
}

std::vector<int32_t> CollectionExtensions::Range(int32_t start, int32_t count)
{
    if (count < 0)
        throw std::invalid_argument("A range can't have " + std::to_string(count) + " elements");
    std::vector<int32_t> range(static_cast<size_t>(count));
    for (int32_t i = 0; i < count; ++i)
        range[static_cast<size_t>(i)] = Engine::WrappingAdd(start, i);
    return range;
}

void CollectionExtensions::GetConstNamesAndValues(
    const Engine::TypeInfo& type, std::vector<std::string>& names, std::vector<std::string>& values)
{
    names.clear();
    values.clear();
    const auto add = [&](const auto& addNext, const Engine::TypeInfo& info) -> void {
        for (const Engine::TypeInfo::Constant& constant : info.constants) {
            names.push_back(constant.name);
            values.push_back(constant.read());
        }
        for (const Engine::TypeInfo::Base& base : info.bases) {
            if (const Engine::TypeInfo* const baseInfo = Engine::Types::Find(base.type))
                addNext(addNext, *baseInfo);
        }
    };
    add(add, type);
}

std::vector<std::string> CollectionExtensions::GetNonEmptyConstStringValues(const Engine::TypeInfo& type)
{
    std::vector<std::string> names;
    std::vector<std::string> values;
    GetConstNamesAndValues(type, names, values);
    std::erase(values, "");
    return values;
}
