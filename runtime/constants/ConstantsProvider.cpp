/*
 * Collects named constants into one map and answers lookups from it. ConstantsTypeIterator finds
 * the marked classes, AddConstantRepositories reads their constants, and GetConstantValue serves
 * the stored copies. At least one constant must have been added before the first lookup, or it
 * throws.
 */
#include "runtime/constants/ConstantsProvider.h"

#include "engine/types/RegisteredType.h"
#include "engine/types/TypeDescription.h"
#include "runtime/constants/ConstantsTypeAttribute.h"
#include "runtime/types/AssembliesScanner.h"

#include <stdexcept>

namespace KorvaneModules::Foundation {

const std::string& ConstantsProvider::GetConstantValue(std::string_view constantName) const
{
    if (constants.empty()) {
        throw std::runtime_error("No constant providers registered. Make sure to invoke method "
                                 "ConstantsProvider.AddConstantRepository to add at least one constants type!");
    }
    const auto found = constants.find(constantName);
    if (found == constants.end())
        throw std::runtime_error("Could not find a constant with name " + std::string(constantName));
    // The reference stays valid while more constants are added, since std::map doesn't move its
    // elements.
    return found->second;
}

void ConstantsProvider::AddConstantRepository(Engine::TypeId type)
{
    for (const Engine::TypeInfo::Constant& constant : Engine::RegisteredType(type).constants) {
        // On a duplicate, try_emplace keeps the first value and reports false. Constants added
        // before it stay, so adding the same class twice throws at its first constant and changes
        // nothing.
        if (!constants.try_emplace(constant.name, constant.ReadAs<std::string>()).second)
            throw std::invalid_argument("Constant is registered twice: " + constant.name);
    }
}

void ConstantsProvider::AddConstantRepositories(const std::vector<Engine::TypeId>& types)
{
    for (const Engine::TypeId type : types)
        AddConstantRepository(type);
}

void ConstantsProvider::Describe(TypeDescription<ConstantsProvider>& type)
{
    type.Is<IConstantsProvider>().Built<>();
}

std::vector<Engine::TypeId> ConstantsTypeIterator::GetConstantsTypes() const
{
    using namespace ReflectionUtilities;
    TypeQueryObject query;
    // Only runtime assemblies are searched, so a marked class outside them isn't found.
    query.AssemblyFilter = AssemblyFilter::Runtime;
    query.HasAttributes = {typeid(ConstantsTypeAttribute)};
    std::vector<Engine::TypeId> types;
    for (const Type& type : RuntimeAssembliesScannerFactory::Create()->GetTypes(query))
        types.push_back(type.Info().id);
    return types;
}

} // namespace KorvaneModules::Foundation
