/*
 * Holds the helpers that need no template: the shared random source, number ranges and the
 * gathering of registered constants. The header's constant readers go through `ConstantsOf`, which
 * returns names with readers; a value is only made when `Read` asks for it.
 */
#include "foundation/collections/CollectionExtensions.h"

#include "engine/types/RegisteredType.h"
#include "engine/types/TypeInfo.h"
#include "foundation/random/EngineRandom.h"

KorvaneModules::Random::IRandom& CollectionExtensions::DefaultRandom()
{
    // Built at the first call and kept, so callers that pass no source draw from one continuing
    // sequence.
    static KorvaneModules::Random::EngineRandom random;
    return random;
}

std::vector<int32_t> CollectionExtensions::Range(int32_t start, int32_t count)
{
    if (count < 0)
        throw std::invalid_argument("A range can't have " + std::to_string(count) + " elements");
    std::vector<int32_t> range(static_cast<size_t>(count));
    // Wraps past the largest int32: `start` 2147483647 with `count` 2 gives 2147483647, then
    // -2147483648.
    for (int32_t i = 0; i < count; ++i)
        range[static_cast<size_t>(i)] = Engine::WrappingAdd(start, i);
    return range;
}

const Engine::TypeInfo& CollectionExtensions::InfoOf(Engine::TypeId type)
{
    return Engine::RegisteredType(type);
}

std::vector<CollectionExtensions::Constant> CollectionExtensions::ConstantsOf(
    const Engine::TypeInfo& type, bool areReadOnlyFields)
{
    std::vector<Constant> constants = type.constants;
    for (const Engine::TypeInfo::EnumerationValue& member : type.values) {
        // Captures copies of the type pointer and the number, as the reader runs long after this
        // loop's `member` is gone.
        const auto read = [enumeration = type.valueType, number = member.number] {
            const std::shared_ptr<void> value = enumeration->create();
            enumeration->setNumber(value.get(), number);
            return Engine::AnyRef(value, enumeration->id);
        };
        constants.push_back({member.name, read});
    }
    for (const Engine::TypeId base : type.AllBases()) {
        // A base that isn't registered is passed over and doesn't throw.
        if (const Engine::TypeInfo* const info = Engine::Types::Find(base))
            constants.insert(constants.end(), info->constants.begin(), info->constants.end());
    }
    std::erase_if(constants, [=](const Constant& constant) { return constant.isReadOnlyField != areReadOnlyFields; });
    return constants;
}

std::vector<std::string> CollectionExtensions::GetNonEmptyConstStringValues(const Engine::TypeInfo& type)
{
    std::vector<std::string> names;
    std::vector<std::string> values;
    GetConstNamesAndValues(type, names, values);
    // Only the values are returned, so dropping some can't put them out of step with `names`.
    std::erase(values, "");
    return values;
}
